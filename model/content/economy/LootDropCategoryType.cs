namespace Corvel.Model.Ged;

/// <summary>What the filters of a loot drop look at, in the order in which they apply.</summary>
public enum LootDropCategoryType
{
    ItemType = 0,
    Tier = 1,
    Rarity = 2,
    Faction = 3,
}
