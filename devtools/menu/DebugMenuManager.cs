namespace Orlend.Sdk.DebugMenu;

/// <summary>The one place where parts of the game offer what they have for the menu.</summary>
public sealed class DebugMenuManager
{
    static readonly PerWorld<DebugMenuManager> Managers = new();

    readonly List<(object Owner, IDebugMenuItemProvider Provider)> _itemProviders = [];
    readonly List<(object Owner, IDebugMenuQuickAccessItemProvider Provider)> _quickAccessItemProviders = [];
    readonly List<(object Owner, IDebugMenuProfileProvider Provider)> _profileProviders = [];

    public static DebugMenuManager Instance => Managers.Current;

    /// <summary>The menu as of the last <see cref="RefreshItems"/>.</summary>
    public DebugMenuItem Root { get; private set; } = new("");

    /// <summary>By name, with the one that changes nothing among them.</summary>
    public IReadOnlyList<DebugMenuProfile> DebugMenuProfiles { get; private set; } = [];

    /// <summary>The few entries that one wants at hand while playing.</summary>
    public DebugFloatingMenu Floating { get; } = new();

    /// <param name="owner">Whoever takes it away again, with <see cref="UnbindProvider"/>.</param>
    public void BindProvider(object owner, IDebugMenuItemProvider provider) => _itemProviders.Add((owner, provider));

    public void BindQuickAccessItemProvider(object owner, IDebugMenuQuickAccessItemProvider provider) => _quickAccessItemProviders.Add((owner, provider));

    public void BindProfileProvider(object owner, IDebugMenuProfileProvider provider) => _profileProviders.Add((owner, provider));

    /// <summary>Takes away everything that the owner has bound.</summary>
    public void UnbindProvider(object owner)
    {
        _itemProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));
        _quickAccessItemProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));
        _profileProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));
    }

    /// <summary>Asks everybody anew. Who fails leaves the others alone, and shows as an error.</summary>
    public void RefreshItems()
    {
        var (root, shortcuts, profiles) = (new DebugMenuItem(""), new List<DebugMenuQuickAccessEntry>(), new List<DebugMenuProfile>());
        foreach (var (_, provider) in _itemProviders) root.AddFrom(provider);
        foreach (var (_, provider) in _quickAccessItemProviders) root.Try(provider, () => shortcuts.AddRange(provider.GetEntries()));
        foreach (var (_, provider) in _profileProviders) root.Try(provider, () => profiles.AddRange(provider.GetEntries()));
        root.SortMenus();
        profiles.Add(new(DebugMenuProfile.DefaultName) { ProfileQuickAccessEntries = shortcuts });
        foreach (var profile in profiles) profile.FindQuickAccessItems(root);
        (Root, DebugMenuProfiles) = (root, [.. profiles.OrderBy(profile => profile.ProfileName, StringComparer.CurrentCulture)]);
    }
}

/// <summary>A second, small menu with providers of its own.</summary>
public sealed class DebugFloatingMenu
{
    readonly List<(object Owner, IDebugMenuItemProvider Provider)> _itemProviders = [];

    public DebugMenuItem RootMenu { get; private set; } = new("");

    public void BindProvider(object owner, IDebugMenuItemProvider provider) => _itemProviders.Add((owner, provider));

    public void UnbindProvider(object owner) => _itemProviders.RemoveAll(binding => ReferenceEquals(binding.Owner, owner));

    public void RefreshMenuItems()
    {
        RootMenu = new("");
        foreach (var (_, provider) in _itemProviders) RootMenu.AddFrom(provider);
        RootMenu.SortMenus();
    }
}
