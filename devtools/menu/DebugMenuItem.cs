namespace Orlend.Sdk.DebugMenu;

/// <summary>A line of the menu: a menu below, or something to do.</summary>
public sealed class DebugMenuItem(string title, DebugMenuItem? parent = null, int priority = 0, DebugMenuEntry? entry = null)
{
    public string Title => title;

    public DebugMenuItem? Parent => parent;

    /// <summary>A menu stands where the first of its entries would.</summary>
    public int Priority { get; private set; } = priority;

    public List<DebugMenuItem> MenuItems { get; private set; } = [];

    /// <summary>None for a mere menu.</summary>
    public DebugMenuEntry? Entry => entry;

    /// <summary>This item and everything below, from above.</summary>
    public IEnumerable<DebugMenuItem> All => MenuItems.SelectMany(item => item.All).Prepend(this);

    /// <summary>Finds or makes the menus on the way.</summary>
    public void Add(DebugMenuEntry entry, string path)
    {
        if (path.Split('/', 2) is not [var head, var rest])
        {
            MenuItems.Add(new(path, this, entry.Order, entry));
            return;
        }
        var menu = MenuItems.Find(item => item.Title == head);
        if (menu is null) MenuItems.Add(menu = new(head, this, entry.Order));
        menu.Add(entry, rest);
    }

    /// <summary>Asks somebody for entries.</summary>
    internal void AddFrom(IDebugMenuItemProvider provider) => Try(provider, () =>
    {
        foreach (var entry in provider.GetEntries()) Add(entry, entry.Path);
    });

    /// <summary>Who fails leaves the others alone, and shows as an error.</summary>
    internal void Try(object provider, Action ask)
    {
        try
        {
            ask();
        }
        catch (Exception exception)
        {
            var name = provider.GetType().Name;
            Log.Error($"{name} has nothing for the menu", exception);
            Action nothing = static () => { };
            Add(DebugMenuEntry.Of(int.MinValue, name, nothing) with { Error = exception.Message }, name);
        }
    }

    /// <summary>Brings the named menus to the top, by their numbers. The others follow as they stood.</summary>
    public void SortMenuItemsWithProfile(IReadOnlyDictionary<string, int> orders)
    {
        if (orders.Count == 0 || MenuItems.Count == 0) return;
        foreach (var (place, item) in MenuItems.Index()) item.Priority = place;
        foreach (var (title, order) in orders)
            if (MenuItems.Find(item => item.Title.Equals(title, StringComparison.InvariantCultureIgnoreCase)) is { } item)
                item.Priority = order - orders.Values.Max() - 1;
        MenuItems = [.. MenuItems.OrderBy(item => item.Priority)];
    }

    /// <returns>The smallest priority below.</returns>
    public int SortMenus()
    {
        foreach (var item in MenuItems)
            if (item.MenuItems.Count > 0) item.Priority = item.SortMenus();
        MenuItems = [.. MenuItems.OrderBy(item => item.Priority)];
        return MenuItems.Count == 0 ? int.MaxValue : MenuItems[0].Priority;
    }
}
