namespace Orlend.Sdk.DebugMenu;

/// <summary>The one place where parts of the game offer what they have for the menu.</summary>
public sealed class DebugMenuManager
{
    static readonly PerWorld<DebugMenuManager> Managers = new();

    readonly List<(object Owner, IDebugMenuItemProvider Provider)> _itemProviders = [];

    public static DebugMenuManager Instance => Managers.Current;

    /// <summary>The menu as of the last <see cref="RefreshItems"/>.</summary>
    public DebugMenuItem Root { get; private set; } = new("");

    /// <summary>The few entries that one wants at hand while playing.</summary>
    public DebugFloatingMenu Floating { get; } = new();

    /// <param name="owner">Whoever takes it away again, with <see cref="UnbindProvider"/>.</param>
    public void BindProvider(object owner, IDebugMenuItemProvider provider) => _itemProviders.Add((owner, provider));

    public void UnbindProvider(object owner) => _itemProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));

    public void RefreshItems() => Root = ReadTree(_itemProviders.Select(binding => binding.Provider));

    /// <summary>Asks everybody anew. Who fails leaves the others alone, and shows as an error.</summary>
    internal static DebugMenuItem ReadTree(IEnumerable<IDebugMenuItemProvider> providers)
    {
        var root = new DebugMenuItem("");
        foreach (var provider in providers)
        {
            try
            {
                foreach (var entry in provider.GetEntries()) root.Add(entry, entry.Path);
            }
            catch (Exception exception)
            {
                Log.Error($"{provider.GetType().Name} has no entries for the menu", exception);
                Action nothing = static () => { };
                var failed = DebugMenuEntry.Of(int.MinValue, provider.GetType().Name, nothing) with { Error = exception.Message };
                root.Add(failed, failed.Path);
            }
        }
        root.Sort();
        return root;
    }
}

/// <summary>A second, small menu with providers of its own.</summary>
public sealed class DebugFloatingMenu
{
    readonly List<(object Owner, IDebugMenuItemProvider Provider)> _itemProviders = [];

    public DebugMenuItem RootMenu { get; private set; } = new("");

    public void BindProvider(object owner, IDebugMenuItemProvider provider) => _itemProviders.Add((owner, provider));

    public void UnbindProvider(object owner) => _itemProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));

    public void RefreshMenuItems() => RootMenu = DebugMenuManager.ReadTree(_itemProviders.Select(binding => binding.Provider));
}
