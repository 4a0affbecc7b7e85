namespace Corvel.Model.Battle.Ability.TemporaryEffects;

public interface ITemporaryEffect : IReadOnlyTemporaryEffect
{
    void OnAdded(IAbilitySystemContext abilitySystemContext);

    /// <summary>One tick; true when the effect has expired and must be removed.</summary>
    bool OnUpdate(IAbilitySystemContext abilitySystemContext);

    /// <param name="forceRemoved">It was taken off; false when it ran out by itself.</param>
    void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved);

    /// <summary>Takes over what a second effect of the same kind brings.</summary>
    void Merge(ITemporaryEffect other, IAbilitySystemContext abilitySystemContext);

    /// <summary>Changes the count; true when nothing is left and the effect must be removed.</summary>
    bool Alter(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext);
}
