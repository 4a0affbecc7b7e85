namespace Corvel.Model.Shop;

/// <summary>What the market sells to a player at a time. Stalls and purchases both ask here.</summary>
public static class ShopAvailability
{
    /// <summary>Its products are offered once, for a while, after something has happened.</summary>
    public const string SituationalOfferSectionId = "SituationalOffer";

    /// <summary>Everything on the stalls today; each product has its own id among them.</summary>
    public static IReadOnlyList<ShopProductDefinition> GetTodaysProducts(this ShopDataContainer shopData, IConfigProvider config, long time) =>
        shopData.GetAllShopProductDefinitions(ResetCycleDateTimeHelper.GetLastDailyResetCycleDateTime(config, time));

    public static bool IsOnSale(
        this ShopProductDefinition product, CorvelShopModel shop, ShopDataContainer shopData, IAvailabilityResolverModel resolver, long time) =>
        IsSectionOpen(product.ShopSectionId, shopData, resolver, time)
        && (product.ShopSectionId == SituationalOfferSectionId
            // Its rule was the occasion, which may be over.
            ? GetProductExpirationTime(product, shop) > time
            : resolver.IsDefinitionAvailable(product, time));

    /// <summary>When an offer that the player has been made ends, in Unix milliseconds; 0 when there is none.</summary>
    public static long GetProductExpirationTime(this ShopProductDefinition product, CorvelShopModel shop) =>
        shop.GetShopProductState(product.Id) is { } state && product.DurationInMinutes > 0
            ? state.StartTime + product.DurationInMinutes * UnitUtility.MinuteMs
            : 0;

    static bool IsSectionOpen(string? sectionId, ShopDataContainer shopData, IAvailabilityResolverModel resolver, long time)
    {
        for (var id = sectionId; !string.IsNullOrEmpty(id);)
        {
            var section = shopData.GetShopSectionDefinitionWithId(id);
            if (!resolver.IsDefinitionAvailable(section, time)) return false;
            id = section.ParentId;
        }
        return true;
    }
}
