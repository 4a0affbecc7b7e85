/*
 * Gives access to gift definitions, as a whole list or by id.
 */
namespace Corvel.Model.Ged.Abstraction;

/// <summary>Finds gifts.</summary>
public interface IGiftDefinitionProvider
{
    IReadOnlyList<GiftDefinition> GetGiftDefinitions();

    GiftDefinition GetGiftDefinitionWithId(string giftDefinitionId);
}
