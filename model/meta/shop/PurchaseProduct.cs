namespace Brox.Sdk.Iap;

/// <summary>What a store purchase buys.</summary>
public sealed record PurchaseProduct(
    Guid ProductId, StoreType Store, string StoreProductId, double UsdPrice, string? ContentEntityId);
