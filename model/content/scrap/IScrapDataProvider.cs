namespace Corvel.Model.Ged;

/// <summary>Everything that scrapping needs to know about items.</summary>
public interface IScrapDataProvider : IInventoryItemDataProvider, IScrapExchangeDefinitionProvider;
