/*
 * Gives access to the relic owners and tells whether a local id belongs to one.
 */
namespace Corvel.Model.Battle.Ability;

public interface IReadOnlyEnvironmentAbilities
{
    List<EnvironmentAbilityOwner> EnvironmentAbilityOwners { get; }

    bool HasEnvironmentAbilityOwnerWithLocalId(string ownerLocalId);
}
