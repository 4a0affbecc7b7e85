namespace Corvel.UI;

/// <summary>A thing that nobody owns yet.</summary>
public sealed record InventoryItemViewModel(string Id, ItemType ItemType, long Amount, Tier Tier, Rarity Rarity) : IViewModel
{
    public TierAndRarity TierAndRarity => new(Rarity, Tier);
}
