/*
 * Filters, piles and sorts the player's inventory for display. Injection supplies the visible
 * currencies and the featured ids from the game's content; both are empty until then. FilterState
 * decides through ShouldShowItem what VisibleItems holds, and InventoryViewItems piles and orders
 * that. The item lists are not cached, so each read walks the inventory as it is now.
 */
namespace Corvel.UI;

/// <summary>What the player owns, apart from heroes and the money of the purses.</summary>
public sealed class InventoryViewModel : IViewModel, INotifyInjection
{
    const string InventoryViewTag = "InventoryView";
    const string FeaturedItemsId = "Inventory.FeaturedItems";

    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    ISet<string> _visibleCurrencies = new HashSet<string>();
    IReadOnlyList<string> _featuredItems = [];

    public InventoryViewFilterState FilterState { get; set; }

    public IEnumerable<TabViewModel> Tabs =>
        Enum.GetValues<InventoryViewFilterState>().Select(state => new TabViewModel($"{state}", $"Inventory.Tab.{state}", state == FilterState));

    public IEnumerable<InventoryItem> VisibleItems => _player.MainInventory.Entries.Where(ShouldShowItem);

    /// <summary>
    /// Speaks of the current filter only: a player with equipment but nothing else sees the Misc
    /// tab as empty.
    /// </summary>
    public bool InventoryEmpty => !VisibleItems.Any();

    /// <summary>What can be used stands before clothes, and what is rare before the rest. Of equal clothes one lies on top.</summary>
    public IEnumerable<InventoryItem> InventoryViewItems => VisibleItems
        .DistinctBy(PileOf)
        .OrderBy(IsEquipmentItem)
        .ThenBy(IsFeaturedItem)
        .ThenBy(item => item.ItemType)
        .ThenBy(item => item.GeneratedCurrency, StringComparer.Ordinal)
        .ThenByDescending(item => item.Rarity);

    /// <summary>Equal clothes are one pile. What a hero wears, and everything else, lies alone.</summary>
    public static object PileOf(InventoryItem item) => item is { ItemType: ItemType.Equipment, IsEquipped: false } ? (item.DefinitionId, item.Level) : item;

    public void OnDependencyInjectionCompleted()
    {
        var content = _commandPipeline.ContentManager!;
        _visibleCurrencies = content.GetGameData().GetCurrencyDefinitionIdsWithTag(InventoryViewTag);
        // Without this setting the list stays empty and no item counts as featured.
        if (content.GetConfigProvider().TryFindConfig<string>(FeaturedItemsId, out var featured))
            _featuredItems = featured.Split(',', StringSplitOptions.TrimEntries);
    }

    /// <summary>
    /// Items that are neither equipment nor misc, such as characters, pass no filter. A new enum
    /// value needs a case here, or reading the list throws.
    /// </summary>
    bool ShouldShowItem(InventoryItem item) => FilterState switch
    {
        InventoryViewFilterState.All => IsEquipmentItem(item) || IsMiscItem(item),
        InventoryViewFilterState.Equipment => IsEquipmentItem(item),
        InventoryViewFilterState.Misc => IsMiscItem(item),
        var other => throw new NotImplementedException($"Inventory filter state {other} is not implemented"),
    };

    /// <summary>
    /// Also serves as a sort key: false comes before true, which puts equipment last.
    /// </summary>
    static bool IsEquipmentItem(InventoryItem item) => item.ItemType == ItemType.Equipment;

    bool IsMiscItem(InventoryItem item) => item.ItemType is ItemType.ResourceGenerator or ItemType.Shard || IsVisibleCurrency(item);

    /// <summary>
    /// A currency needs both the tag and an amount above zero, so one that is used up disappears.
    /// </summary>
    bool IsVisibleCurrency(InventoryItem item) => item is { ItemType: ItemType.Currency, Amount: > 0 } && _visibleCurrencies.Contains(item.DefinitionId);

    bool IsFeaturedItem(InventoryItem item) => _featuredItems.Contains(item.DefinitionId);
}
