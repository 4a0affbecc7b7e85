namespace Corvel;

/// <summary>Lies over every screen while the disk takes no save, and says why.</summary>
public sealed class SaveNotice : Component
{
    [Setting] SceneObject _strip = null!;
    [Setting] Text _text = null!;

    Exception? _shown;

    /// <param name="failure">None when all is well.</param>
    public void Show(Exception? failure, IocContainer services)
    {
        if (failure == _shown) return;
        _shown = failure;
        _strip.SetActive(failure is not null);
        if (failure is not null && services.GetSingleton<ILocalizationProvider>() is { } texts) _text.Value = texts.Get("Save.NotKept", texts.Get(ReasonOf(failure)));
    }

    static string ReasonOf(Exception failure) => failure switch
    {
        UnauthorizedAccessException => "Save.NotKept.Locked",
        IOException => "Save.NotKept.Full",
        _ => "Save.NotKept.Unknown",
    };
}
