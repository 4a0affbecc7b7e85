namespace Orlend.Sdk.DebugMenu;

/// <summary>An arrangement of the menu for one kind of work: what it needs comes first, and shortcuts lead there from every page.</summary>
public sealed class DebugMenuProfile(string profileName)
{
    /// <summary>The one that changes nothing.</summary>
    public const string DefaultName = "Default";

    readonly HashSet<DebugMenuInputAttribute> _included = [];

    public string ProfileName => profileName;

    /// <summary>Where menus of the first page stand, by their titles.</summary>
    public Dictionary<string, int> ProfileDebugItemOrders { get; } = new(StringComparer.InvariantCultureIgnoreCase);

    public IReadOnlyList<DebugMenuQuickAccessEntry> ProfileQuickAccessEntries { get; set; } = [];

    /// <summary>The shortcuts that lead somewhere in the present menu.</summary>
    public IReadOnlyList<(DebugMenuQuickAccessEntry Entry, DebugMenuItem Item)> QuickAccessItems { get; private set; } = [];

    /// <summary>Brings the menu in which the entry stands forward. The first of its entries says how far.</summary>
    public void Include(DebugMenuInputAttribute entry, int order)
    {
        if (!_included.Add(entry))
            throw new InvalidOperationException($"Cannot add duplicate input attributes for profiles, check profile attribute definitions for {entry.MenuPath}");
        if (entry.MenuPath.Split('/', 2) is [var menu, _]) ProfileDebugItemOrders.TryAdd(menu, order);
    }

    internal void FindQuickAccessItems(DebugMenuItem root) => QuickAccessItems =
    [
        .. ProfileQuickAccessEntries
            .SelectMany(_ => root.MenuItems, (entry, item) => (entry, item))
            .Where(pair => pair.item.Title.Equals(pair.entry.Label, StringComparison.InvariantCultureIgnoreCase))
            .OrderBy(pair => pair.entry.Priority),
    ];
}
