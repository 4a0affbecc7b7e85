/*
 * Keeps one state per product id and one per section id, in two saved dictionaries. A state is
 * created once with its start time, and a second Add for the same id throws. IncreasePurchaseCount
 * checks the limit, creates a missing product state and then raises its count.
 */
namespace Orlend.Sdk.Purchasing;

using Newtonsoft.Json;

/// <summary>Remembers which products and sections a player has seen, and holds every product to its purchase limit.</summary>
public class ShopModel : Model, IShopModel
{
    ShopModelAnalytics? _analytics;

    [JsonProperty]
    public Dictionary<string, ShopProductState> ShopProducts { get; protected set; } = [];

    [JsonProperty]
    public Dictionary<string, ShopSectionState> ShopSections { get; protected set; } = [];

    public virtual IShopProductState AddShopProduct(string shopProductId, long time)
    {
        var state = new ShopProductState { Id = shopProductId, StartTime = time };
        if (!ShopProducts.TryAdd(shopProductId, state))
            throw new InvalidOperationException($"ShopProductState {shopProductId} already exists");
        // Subclasses hear of a product only after its state is stored, so the hook can already
        // look it up.
        OnShopProductAdd(shopProductId);
        return state;
    }

    public virtual IShopSectionState AddShopSection(string shopSectionId, long time)
    {
        var state = new ShopSectionState { Id = shopSectionId, StartTime = time };
        if (!ShopSections.TryAdd(shopSectionId, state))
            throw new InvalidOperationException($"ShopSectionState {shopSectionId} already exists");
        return state;
    }

    public virtual IShopProductState? GetShopProductState(string shopProductId) =>
        ShopProducts.GetValueOrDefault(shopProductId);

    public virtual IShopSectionState? GetShopSectionState(string shopSectionId) =>
        ShopSections.GetValueOrDefault(shopSectionId);

    /// <summary>Counts a purchase of a limited product, and fails when the limit is reached.</summary>
    public virtual void IncreasePurchaseCount(ShopProductDefinitionBase shopProduct)
    {
        if (!shopProduct.HasPurchaseLimit) return;
        // The check comes before any change, so a refused purchase neither creates a state nor
        // raises a count.
        ThrowIfSoldOut(shopProduct);
        // A purchase may come before the product was seen. Its state then starts at time 0, and a
        // later AddShopProduct with this id throws.
        if (!ShopProducts.ContainsKey(shopProduct.Id)) AddShopProduct(shopProduct.Id, 0);
        ShopProducts[shopProduct.Id].Purchased();
    }

    public void ThrowIfSoldOut(ShopProductDefinitionBase shopProduct)
    {
        // Without a state the count is null, and null >= limit is false, so a first purchase
        // passes. With a limit of 3, a count of 2 passes and a count of 3 throws.
        if (shopProduct.HasPurchaseLimit && GetShopProductState(shopProduct.Id)?.PurchaseCount >= shopProduct.PurchaseLimit)
            throw new InvalidOperationException(
                $"Trying to purchase shop product {shopProduct.Id} over purchase limit");
    }

    /// <summary>A new dictionary of the same states.</summary>
    public Dictionary<string, ShopProductState> CopyShopProductStates() => new(ShopProducts);

    public virtual IEmitsRecords GetAnalyticsView() => _analytics ??= new ShopModelAnalytics(this);

    /// <summary>
    /// The view is told that it has expired before it is dropped; the next GetAnalyticsView builds
    /// a new one.
    /// </summary>
    public virtual void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    protected virtual void OnShopProductAdd(string shopProductId)
    {
    }
}
