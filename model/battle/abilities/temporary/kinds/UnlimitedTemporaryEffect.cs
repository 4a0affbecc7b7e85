/*
 * Keeps a temporary effect going without a countdown: OnUpdate only reports false, and a forced
 * OnRemoved is what takes the effect to Expired. The public methods check and advance the state
 * from Created through Operational to Expired, leave the real work to the abstract Internal
 * methods, and queue receipts for the animation. Subclasses supply that work and the DisplayValue
 * that the add and merge receipts show.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>An effect that stays until something takes it off.</summary>
public abstract class UnlimitedTemporaryEffect<TEntity> : ITemporaryEffect where TEntity : IBattleEntity
{
    EnumStateMachine<TemporaryEffectStateId> _stateMachine;

    protected UnlimitedTemporaryEffect(TemporaryEffectId effectId, TEntity target, IReactionSystem reactionSystem)
    {
        target.ThrowIfNull(nameof(target));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        Id = effectId;
        Target = target;
    }

    public TemporaryEffectId Id { get; }

    public bool IsActive => true;

    public abstract FixedPoint DisplayValue { get; }

    protected TEntity Target { get; }

    public void OnAdded(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Created);
        // Runs before the receipt is made, so that DisplayValue can already reflect what the
        // subclass set up.
        OnAddedInternal();
        abilitySystemContext.AnimationQueue.EnqueueAdd(CreateReceipt());
        _stateMachine.SwitchState(TemporaryEffectStateId.Operational);
    }

    public bool OnUpdate(IAbilitySystemContext abilitySystemContext) => false;

    public void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved)
    {
        // Nothing here ends the effect by itself, so an unforced removal is a caller's mistake and
        // throws before the subclass or the state is touched.
        if (!forceRemoved)
        {
            throw new ArgumentException(
                "forceRemoved was false even though unlimited temporary effects cannot expire on their own.");
        }
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        OnRemovedInternal();
        animationQueue.EnqueueRemove(new TemporaryEffectRemovedReceipt(Target.LocalId, Id, ForceRemoved: true));
        _stateMachine.SwitchState(TemporaryEffectStateId.Expired);
    }

    public void Merge(ITemporaryEffect other, IAbilitySystemContext abilitySystemContext)
    {
        OnMergeInternal(other);
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
    }

    public bool Alter(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext)
    {
        alteration.ThrowIfNotFor(Id);
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        // True leaves early with no receipt queued and the state still Operational, because
        // nothing was changed; otherwise the new value is shown through the merge animation.
        if (OnAlteredInternal(alteration.AlterationValue))
            return true;
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
        return false;
    }

    protected abstract void OnAddedInternal();

    protected abstract void OnRemovedInternal();

    protected abstract void OnMergeInternal(ITemporaryEffect other);

    /// <summary>True when nothing would be left; then nothing has changed yet.</summary>
    protected abstract bool OnAlteredInternal(int alteration);

    TemporaryEffectDisplayReceipt CreateReceipt() => new(Target.LocalId, Id, (long)DisplayValue);
}
