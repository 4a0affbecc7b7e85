namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.Selector;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged.Ability;

/// <summary>The hub through which the battle uses abilities.</summary>
public interface IReadWriteAbilitySystem : IReactionSystem
{
    IAbilityAnimationQueue AnimationQueue { get; }

    IReadOnlyAbilityRegistry AbilityRegistry { get; }

    /// <summary>Builds the entity's abilities and returns their definitions by slot; null when it has none.</summary>
    IReadOnlyDictionary<SlotId, AbilityEffects>? RegisterEntity(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights);

    void UnRegisterEntity(IBattleEntity source);

    void ExecuteAbility(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets);

    void UpdateTmpEffects(IBattleEntity entity, TemporaryEffectsUpdatePhase phase);
}
