namespace Corvel.Model.Ged;

/// <summary>Lists what scrapping pays.</summary>
public interface IScrapExchangeDefinitionProvider
{
    IReadOnlyList<ScrapExchangeDefinition> ScrapExchangeDefinitions { get; }
}
