namespace Corvel.Model.Ged;

/// <summary>All abilities, and those that each owner can have at any level.</summary>
public interface IAbilityDefinitionParser
{
    IEnumerable<AbilityDefinition> AllAbilityDefinitions { get; }

    IEnumerable<string> AllAbilityOwnerIds { get; }

    /// <summary>Every version of every ability of an owner, the highest level first.</summary>
    IReadOnlyDictionary<string, IReadOnlyList<AbilityDefinition>> AbilityDefinitionsByOwnerId { get; }
}
