namespace Brox.Sdk;

using Newtonsoft.Json;

/// <summary>What a store purchase buys.</summary>
/// <param name="ContentEntityId">The product of the game's own shop whose content it is.</param>
[method: JsonConstructor]
public sealed record PurchaseProduct(Guid ProductId, StoreType Store, string StoreProductId, double UsdPrice, string? ContentEntityId)
{
    public PurchaseProduct(StoreProduct product, string? contentEntityId = null)
        : this(product.ProductId, product.Store, product.StoreProductId, product.UsdPrice, contentEntityId)
    {
    }
}
