namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.Selector;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged.Ability;

public interface IAbilityFactory
{
    IAbility CreateAbility(
        IBattleEntity source,
        string abilityId,
        AbilityEffects abilityEffects,
        SelectionWeights<IBattleEntity>? persistentTargetingWeights);
}
