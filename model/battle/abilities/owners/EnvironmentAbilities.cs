/*
 * Makes one owner for each relic definition in the battle config and hands them to the ability
 * system when AttachAbilitySystem is called.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>The relics of the battle. Their abilities answer triggers from its start to its end.</summary>
public sealed class EnvironmentAbilities : IReadOnlyEnvironmentAbilities
{
    public EnvironmentAbilities(IBattleConfig battleConfig)
    {
        battleConfig.ThrowInvalidOperationIfNull("");
        // Two equal definitions give two owners with the same Id, told apart by LocalId.
        foreach (var definition in battleConfig.EnvironmentAbilityDefinitions)
            EnvironmentAbilityOwners.Add(new EnvironmentAbilityOwner(definition));
    }

    public List<EnvironmentAbilityOwner> EnvironmentAbilityOwners { get; } = [];

    /// <summary>
    /// Registers the owners present at the time of the call; one added to the list later is not
    /// covered.
    /// </summary>
    public void AttachAbilitySystem(IReadWriteAbilitySystem system)
    {
        foreach (var owner in EnvironmentAbilityOwners)
            system.RegisterEntity(owner, null);
    }

    public bool HasEnvironmentAbilityOwnerWithLocalId(string ownerLocalId) =>
        EnvironmentAbilityOwners.Exists(owner => owner.LocalId == ownerLocalId);
}
