namespace Brox.Sdk;

/// <summary>A product of a store as the purchase wallet knows it.</summary>
public sealed record StoreProduct(Guid ProductId, StoreType Store, string StoreProductId, double UsdPrice);
