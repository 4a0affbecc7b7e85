namespace Orlend.Sdk.Purchasing;

/// <summary>What every product of a shop has.</summary>
public class ShopProductDefinitionBase(
    string id, string? storeProductId, int purchaseLimit, string? shopSectionId, int sortOrder) : IGameDataEntry
{
    public string Id { get; init; } = id;

    /// <summary>The product of the platform's store that sells it; empty when it costs no real money.</summary>
    public string? StoreProductId { get; init; } = storeProductId;

    /// <summary>How often a player may buy it between two resets; 0 sets no limit.</summary>
    [NumberRange(0, int.MaxValue)]
    public int PurchaseLimit { get; init; } = purchaseLimit;

    public string? ShopSectionId { get; init; } = shopSectionId;

    [NumberRange(0, int.MaxValue)]
    public int SortOrder { get; init; } = sortOrder;

    public bool HasPurchaseLimit => PurchaseLimit > 0;
}
