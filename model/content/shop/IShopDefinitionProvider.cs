namespace Corvel.Model.Ged.Abstraction;

/// <summary>Lists what the shop has.</summary>
public interface IShopDefinitionProvider
{
    ContentTable<ShopProductDefinition> ShopProducts { get; }

    ContentTable<ShopSectionDefinition> ShopSections { get; }

    /// <summary>Everything on sale on the day that began with the given reset.</summary>
    IReadOnlyList<ShopProductDefinition> GetAllShopProductDefinitions(DateTime lastDailyReset);
}
