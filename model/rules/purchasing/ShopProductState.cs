namespace Orlend.Sdk.Purchasing;

/// <summary>When a player first saw a product, and how often they bought it since its last reset.</summary>
public sealed record ShopProductState : IShopProductState
{
    public string Id { get; set; } = null!;

    /// <summary>Unix milliseconds; 0 when the first purchase came before the product was seen.</summary>
    public long StartTime { get; set; }

    public int PurchaseCount { get; set; }

    public void Purchased() => PurchaseCount++;
}
