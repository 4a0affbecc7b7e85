/*
 * Builds, from one entity's ability definition, the ability object that is run later.
 */
namespace Corvel.Model.Battle.Ability;

public interface IAbilityFactory
{
    IAbility CreateAbility(
        IBattleEntity source,
        string abilityId,
        AbilityEffects abilityEffects,
        SelectionWeights<IBattleEntity>? persistentTargetingWeights);
}
