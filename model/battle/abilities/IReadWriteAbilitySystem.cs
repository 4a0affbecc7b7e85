namespace Corvel.Model.Battle.Ability;

/// <summary>The hub through which the battle uses abilities.</summary>
public interface IReadWriteAbilitySystem : IReactionSystem
{
    IAbilityAnimationQueue AnimationQueue { get; }

    IReadOnlyAbilityRegistry AbilityRegistry { get; }

    /// <summary>Builds the entity's abilities and returns their definitions by slot; null when it has none.</summary>
    IReadOnlyDictionary<SlotId, AbilityEffects>? RegisterEntity(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights);

    void UnRegisterEntity(IBattleEntity source);

    /// <summary>
    /// Refuses a pick that the ability cannot use: of the wrong kind, off the board, or dead. Whoever charges for an
    /// ability asks first. A pick that only the ability's filter rejects is allowed, and the ability then has no target.
    /// </summary>
    void ThrowIfTargetIsInvalid(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets) =>
        throw new NotSupportedException($"{GetType().Name} takes no targets from the player.");

    void ExecuteAbility(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets);

    void UpdateTmpEffects(IBattleEntity entity, TemporaryEffectsUpdatePhase phase);
}
