namespace Corvel.Model.Ged;

/// <summary>Finds special gems.</summary>
public interface IGemAbilityOwnerProvider
{
    IReadOnlyList<GemAbilityOwnerDefinition> GemAbilityOwnerDefinitions { get; }

    GemAbilityOwnerDefinition GemAbilityOwnerDefinitionById(string gemAbilityOwnerId);

    IEnumerable<string?> GetAllGemAbilityOwnersAbilityIconsAssets();
}
