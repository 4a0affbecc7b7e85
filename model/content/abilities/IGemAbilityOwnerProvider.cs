/*
 * Offers the special gems as a table or singly by id, and their icon assets, which may be null.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds special gems.</summary>
public interface IGemAbilityOwnerProvider
{
    ContentTable<GemAbilityOwnerDefinition> GemAbilityOwnerDefinitions { get; }

    GemAbilityOwnerDefinition GemAbilityOwnerDefinitionById(string gemAbilityOwnerId);

    IEnumerable<string?> GetAllGemAbilityOwnersAbilityIconsAssets();
}
