/*
 * Keeps one row of material for an upgrade: either pieces of one definition and level, each its
 * own list entry, or a token item whose Amount is the count. The first item answers for the row's
 * type, rarity, level and faction. EquipmentUpgradeViewModel fills rows through AddToStack. After
 * that a choice is just the number SelectedAmount, which GetSelectedItems turns back into items
 * and GetSelectedPoints into points.
 */
namespace Corvel.UI.Character;

/// <summary>Equal pieces that can be taken apart for another one, or all the thread that the player has.</summary>
public sealed class EquipmentStackViewModel : IViewModel
{
    const string EquipmentTokenBackgroundColorPath = "UI_Inventory/item_backdrop_B";

    readonly MetricPrefixFormatter _metricPrefixFormatter;
    readonly GameDataContainer _gameData;
    readonly List<InventoryItem> _items;

    public EquipmentStackViewModel(InventoryItem item, MetricPrefixFormatter metricPrefixFormatter, GameDataContainer gameData)
    {
        // Tokens are let in by their definition id, because their item type is not Equipment.
        if (item.ItemType != ItemType.Equipment && !IsToken(item))
            throw new InvalidOperationException($"Tried to stack wrong type of item {item.DefinitionId}-{item.ItemType}");
        (_items, _metricPrefixFormatter, _gameData) = ([item], metricPrefixFormatter, gameData);
    }

    public IReadOnlyList<InventoryItem> Items => _items;

    /// <summary>It stands for all others.</summary>
    public InventoryItem Item => _items[0];

    /// <summary>How many are used up.</summary>
    public long SelectedAmount { get; private set; }

    public bool IsSelected => SelectedAmount > 0;

    public bool IsEquipment => Item.ItemType == ItemType.Equipment;

    public bool IsEquipmentToken => IsToken(Item);

    /// <summary>
    /// Tokens lie in one item that carries its own amount, while pieces are counted by list
    /// entries.
    /// </summary>
    public long Amount => IsEquipmentToken ? Item.Amount : _items.Count;

    public string StackAmounts => $"{Write(SelectedAmount)}/{Write(Amount)}";

    public string GetEquipmentColorBackground => IsEquipmentToken ? EquipmentTokenBackgroundColorPath : _gameData.GetEquipmentColorBackgroundPath(Item.Faction);

    public static bool IsToken(InventoryItem item) => item.DefinitionId == nameof(CurrencyType.EquipmentUpgradeToken);

    // --- What it is worth ---

    /// <summary>Thread stands first.</summary>
    public long GetSortingPoints(IEquipmentItemDefinitionProvider provider) => IsEquipmentToken ? 0 : GetPoints(provider);

    public long GetSelectedPoints(IEquipmentItemDefinitionProvider provider) => GetPoints(provider) * SelectedAmount;

    public long GetTotalPoints(IEquipmentItemDefinitionProvider provider) => GetPoints(provider) * Amount;

    /// <summary>
    /// Takes the first SelectedAmount pieces of the list, so 2 of 5 gives entries 0 and 1. Meant
    /// for equipment: a token row has one entry however many tokens are chosen, and GetRange throws
    /// beyond the list's end.
    /// </summary>
    public List<InventoryItem> GetSelectedItems() => _items.GetRange(0, (int)SelectedAmount);

    // --- The stack ---

    public bool IsStackable(InventoryItem item) => item.DefinitionId == Item.DefinitionId && item.Level == Item.Level;

    /// <summary>
    /// A false answer leaves the stack as it was, so the caller can offer the item to the next one.
    /// </summary>
    public bool AddToStack(InventoryItem item)
    {
        var fits = IsStackable(item);
        if (fits) _items.Add(item);
        return fits;
    }

    // --- The choice ---

    public void SetSelectedAmount(long amount) => SelectedAmount = amount;

    public void SelectFullAmount() => SelectedAmount = Amount;

    public void ClearSelected() => SelectedAmount = 0;

    public void TryToIncreaseStackUsage() => SelectedAmount = Math.Min(SelectedAmount + 1, Amount);

    public void TryToDecreaseStackUsage() => SelectedAmount = Math.Max(SelectedAmount - 1, 0);

    /// <summary>Takes pieces until the points are there.</summary>
    /// <returns>What is still missing; below 0 the last piece was worth more than that.</returns>
    public long AutoSelectForQuantity(long quantity, IEquipmentItemDefinitionProvider provider)
    {
        // Starts from a cleared choice, since points already chosen are not subtracted here. With
        // 25 wanted and pieces worth 10, three are taken and -5 comes back; with only two pieces,
        // 5 is still missing.
        for (var i = 0; quantity > 0 && i < Amount; i++)
        {
            TryToIncreaseStackUsage();
            quantity -= GetPoints(provider);
        }
        return quantity;
    }

    long GetPoints(IEquipmentItemDefinitionProvider provider) =>
        IsEquipmentToken ? 1 : provider.GetEquipmentLevelDefinition(Item.Rarity, Item.Level).EquipmentPointValue;

    string Write(long amount) => _metricPrefixFormatter.Truncate3MainDigits(amount);
}
