namespace Corvel.Model;

/// <summary>The roster as the player sees it: the highest level first, guests of the gaming table behind their equals.</summary>
public sealed class SortedCharactersDataView : InventoryItemDataView<InventoryItem>
{
    protected override bool Where(InventoryItem item) => item.ItemType == ItemType.Character;

    protected override IEnumerable<InventoryItem> Map(IEnumerable<InventoryItem> list) => list
        .OrderByDescending(character => character.Level)
        .ThenBy(character => character.IsGamingTableLevelActive)
        .ThenByDescending(character => character.Rarity)
        .ThenBy(character => character.DisplayNameKey, StringComparer.Ordinal);
}
