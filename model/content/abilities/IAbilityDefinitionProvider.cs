namespace Corvel.Model.Ged;

/// <summary>Tells which abilities an owner has.</summary>
public interface IAbilityDefinitionProvider
{
    /// <summary>Every version of every ability of the owner, the highest level first.</summary>
    IReadOnlyList<AbilityDefinition> AllAbilityDefinitionsForOwner(string ownerId);

    /// <summary>The version in force in each slot; null for an owner without abilities.</summary>
    IReadOnlyDictionary<SlotId, AbilityDefinition>? GetAbilitiesForLevel(string ownerId, int level);
}
