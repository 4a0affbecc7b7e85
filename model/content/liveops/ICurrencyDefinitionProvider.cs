/*
 * Gives access to the currencies, and to the ids of those with a tag.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds currencies.</summary>
public interface ICurrencyDefinitionProvider
{
    IReadOnlyList<CurrencyDefinition> CurrencyDefinitions { get; }

    ISet<string> GetCurrencyDefinitionIdsWithTag(string tag);
}
