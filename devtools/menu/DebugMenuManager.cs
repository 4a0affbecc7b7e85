namespace Orlend.Sdk.DebugMenu;

/// <summary>The one place where parts of the game offer what they have for the menu.</summary>
public sealed class DebugMenuManager
{
    static readonly PerWorld<DebugMenuManager> Managers = new();

    readonly List<(object Owner, IDebugMenuItemProvider Provider)> _itemProviders = [];

    public static DebugMenuManager Instance => Managers.Current;

    /// <summary>The menu as of the last <see cref="RefreshItems"/>.</summary>
    public DebugMenuItem Root { get; private set; } = new("");

    /// <param name="owner">Whoever takes it away again, with <see cref="UnbindProvider"/>.</param>
    public void BindProvider(object owner, IDebugMenuItemProvider provider) => _itemProviders.Add((owner, provider));

    public void UnbindProvider(object owner) => _itemProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));

    /// <summary>Asks everybody anew. Who fails leaves the others alone, and shows as an error.</summary>
    public void RefreshItems()
    {
        Root = new("");
        foreach (var (_, provider) in _itemProviders)
        {
            try
            {
                foreach (var entry in provider.GetEntries()) Root.Add(entry, entry.Path);
            }
            catch (Exception exception)
            {
                Log.Error($"{provider.GetType().Name} has no entries for the menu", exception);
                Action nothing = static () => { };
                var failed = DebugMenuEntry.Of(int.MinValue, provider.GetType().Name, nothing) with { Error = exception.Message };
                Root.Add(failed, failed.Path);
            }
        }
        Root.Sort();
    }
}
