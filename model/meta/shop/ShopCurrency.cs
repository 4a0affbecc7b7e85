namespace Corvel.Model.Shop;

/// <summary>Some currencies are spent in one section of the shop alone.</summary>
public static class ShopCurrency
{
    /// <summary>The currency wears the name of the section, and its rule for that section, if it has one, holds.</summary>
    public static bool IsShopSectionCurrency(
        string currencyId, string shopSectionId, ICurrencyDefinitionProvider currencyProvider, IAvailabilityResolverModel availabilityResolver) =>
        currencyProvider.GetCurrencyDefinitionIdsWithTag(shopSectionId).Contains(currencyId)
        && (!currencyProvider.GetCurrencyDefinitionWithId(currencyId).TagValidityRules.TryGetValue(shopSectionId, out var rule) || availabilityResolver.EvaluateRule(rule));
}
