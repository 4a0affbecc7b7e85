namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>The temporary effects of one entity, at most one of each kind.</summary>
public interface ITemporaryEffectController : IReadOnlyTemporaryEffectController
{
    /// <summary>Whether there are any, also such that are no longer active and wait for their removal.</summary>
    bool HasEffects { get; }

    /// <summary>Starts the effect, or merges it into the one of its kind that is there.</summary>
    void AddEffect(ITemporaryEffect newEffect, IAbilitySystemContext abilitySystemContext);

    /// <summary>True when the alteration ended the effect.</summary>
    bool AlterEffect(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext);

    void OnUpdate(
        IAbilitySystemContext abilitySystemContext, IReactionSystem reactionSystem, TemporaryEffectsUpdatePhase phase);

    bool TryRemoveEffect(IAbilitySystemContext abilitySystemContext, TemporaryEffectId tmpEffectId);

    /// <summary>Removes effects at random and returns them in the order of their removal.</summary>
    List<TemporaryEffectId> TryRemoveEffects(
        IAbilitySystemContext abilitySystemContext,
        TemporaryEffectSelectionCriteria selectionCriteria,
        int maxNumberToRemove);

    bool HasLastEffect { get; }

    string LastEffectChanged { get; }
}
