/*
 * Records when products and sections were first seen and counts limited purchases. The lookups can
 * return null, for an id without a state.
 */
namespace Orlend.Sdk.Purchasing;

/// <summary>What the shop knows about one player.</summary>
public interface IShopModel : IModel, IAnalyzable
{
    IShopProductState AddShopProduct(string shopProductId, long time);

    IShopSectionState AddShopSection(string shopSectionId, long time);

    IShopProductState? GetShopProductState(string shopProductId);

    IShopSectionState? GetShopSectionState(string shopSectionId);

    void IncreasePurchaseCount(ShopProductDefinitionBase shopProduct);
}
