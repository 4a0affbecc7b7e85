/*
 * Offers the currencies of content as a whole table, by id or by tag.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds currencies.</summary>
public interface ICurrencyDefinitionProvider
{
    ContentTable<CurrencyDefinition> CurrencyDefinitions { get; }

    CurrencyDefinition GetCurrencyDefinitionWithId(string id);

    ISet<string> GetCurrencyDefinitionIdsWithTag(string tag);
}
