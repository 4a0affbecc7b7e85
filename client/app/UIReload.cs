namespace Corvel;

public sealed class UIReload : IUIReload
{
    public void Reload()
    {
        foreach (var text in World.FindAll<Text>(includeInactive: true)) Try(text.MarkVerticesDirty, text);
        foreach (var screen in World.FindAll<CorvelViewControllerBase>())
            if (screen.EnabledInView() && screen.DataContext is { ViewModelInstance: not null })
                Try(screen.Bind, screen);
    }

    /// <summary>One that fails does not keep the others from changing.</summary>
    static void Try(Action change, Component owner)
    {
        try
        {
            change();
        }
        catch (Exception exception)
        {
            Log.Error($"\"{owner.Owner.Path}\" could not be shown anew", exception);
        }
    }
}
