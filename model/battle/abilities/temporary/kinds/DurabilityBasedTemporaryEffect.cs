/*
 * Runs the life of an effect whose remaining durability is kept by a subclass. OnAdded must come
 * first and OnRemoved last, with updates in between, and the state machine enforces that order.
 * The subclass supplies the actual work through the abstract methods, while this class queues the
 * receipts for the animations.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>An effect that the battle wears out. Once it is used up, the next update removes it.</summary>
public abstract class DurabilityBasedTemporaryEffect : ITemporaryEffect
{
    /// <summary>
    /// Not assigned in the constructor, so it starts at its default, which OnAdded expects to be
    /// Created.
    /// </summary>
    EnumStateMachine<TemporaryEffectStateId> _stateMachine;

    protected DurabilityBasedTemporaryEffect(
        TemporaryEffectId tmpEffectId, IBattleEntity target, IReactionSystem reactionSystem)
    {
        target.ThrowIfNull(nameof(target));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        Id = tmpEffectId;
        Target = target;
    }

    public TemporaryEffectId Id { get; }

    public abstract long RemainingDurability { get; }

    public bool IsActive => RemainingDurability > 0;

    public FixedPoint DisplayValue => RemainingDurability;

    protected IBattleEntity Target { get; }

    public void OnAdded(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Created);
        OnAddedInternal();
        abilitySystemContext.AnimationQueue.EnqueueAdd(CreateReceipt());
        // Switched last, so if the subclass throws while adding, the effect does not count as
        // operational.
        _stateMachine.SwitchState(TemporaryEffectStateId.Operational);
    }

    public bool OnUpdate(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        // An update wears nothing down here. It only tells the caller, with true, that the
        // durability is gone and the effect should be removed.
        return !IsActive;
    }

    public void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved)
    {
        // Rejects a second removal as well as one before OnAdded, so the subclass undoes its work
        // once at most.
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        OnRemovedInternal();
        animationQueue.EnqueueRemove(new TemporaryEffectRemovedReceipt(Target.LocalId, Id, forceRemoved));
        _stateMachine.SwitchState(TemporaryEffectStateId.Expired);
    }

    public void Merge(ITemporaryEffect other, IAbilitySystemContext abilitySystemContext)
    {
        // The subclass merges first, so that the receipt shows the combined durability.
        OnMergeInternal(other);
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
    }

    public bool Alter(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext)
    {
        alteration.ThrowIfNotFor(Id);
        AlterInternal(alteration.AlterationValue);
        // Tested after the change is made. True tells the caller to remove the effect, and no
        // merge receipt is queued for a count that has run out.
        if (!IsActive)
            return true;
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
        return false;
    }

    protected abstract void OnAddedInternal();

    protected abstract void OnRemovedInternal();

    protected abstract void OnMergeInternal(ITemporaryEffect other);

    protected abstract void AlterInternal(int alteration);

    protected TemporaryEffectDisplayReceipt CreateReceipt() => new(Target.LocalId, Id, RemainingDurability);
}
