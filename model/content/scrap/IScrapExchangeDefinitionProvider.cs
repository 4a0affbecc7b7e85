namespace Corvel.Model.Ged;

/// <summary>Lists what scrapping pays.</summary>
public interface IScrapExchangeDefinitionProvider
{
    ContentTable<ScrapExchangeDefinition> ScrapExchangeDefinitions { get; }
}
