namespace Orlend.Sdk.Purchasing;

/// <summary>When a player first saw a section of the shop.</summary>
public sealed class ShopSectionState : IShopSectionState
{
    public string Id { get; set; } = null!;

    public long StartTime { get; set; }
}
