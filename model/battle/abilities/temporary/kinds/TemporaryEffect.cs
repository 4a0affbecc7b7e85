/*
 * Runs the shared life of an effect, while subclasses keep the count and do the work. OnAdded, any
 * number of updates and OnRemoved must come in that order, and the state machine throws otherwise.
 * OnUpdate and Alter do not remove the effect themselves: they return true when the caller should.
 * Each change that leaves the effect in place queues a receipt with the new count.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>
/// A condition that a fighter is under as long as its count lasts. It begins once and ends once; a second one of its kind
/// only adds to the count.
/// </summary>
public abstract class TemporaryEffect(TemporaryEffectArguments arguments) : ITemporaryEffect
{
    /// <summary>
    /// Not assigned in the constructor, so it starts at its default, which OnAdded expects to be
    /// Created.
    /// </summary>
    EnumStateMachine<TemporaryEffectStateId> _stateMachine;

    public TemporaryEffectId Id { get; } = arguments.Id;

    public bool IsActive => Count > 0;

    public FixedPoint DisplayValue => Count;

    protected abstract long Count { get; }

    protected IBattleEntity Target { get; } = arguments.Target;

    public void OnAdded(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Created);
        OnAddedInternal();
        abilitySystemContext.AnimationQueue.EnqueueAdd(CreateReceipt());
        // Switched last, so an effect whose adding throws is not taken for a running one.
        _stateMachine.SwitchState(TemporaryEffectStateId.Operational);
    }

    public bool OnUpdate(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        // Comes before the check of the count, so an update that uses up the last of it is
        // reported at once.
        OnUpdateInternal(abilitySystemContext);
        return !IsActive;
    }

    public virtual void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved)
    {
        // Lets the subclass undo its work once at most, and only if the effect was added.
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        OnRemovedInternal();
        animationQueue.EnqueueRemove(new TemporaryEffectRemovedReceipt(Target.LocalId, Id, forceRemoved));
        _stateMachine.SwitchState(TemporaryEffectStateId.Expired);
    }

    public void Merge(ITemporaryEffect other, IAbilitySystemContext abilitySystemContext)
    {
        if (other.Id != Id)
        {
            throw new InvalidOperationException(
                $"Temporary effect ids didnt match while merging. Tried to merge {other.Id} with {Id}");
        }
        // The other effect's OnAdded is not needed for this, as only its data is taken. The cast
        // fails for an effect from outside this class hierarchy.
        TakeOver((TemporaryEffect)other);
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
    }

    public bool Alter(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext)
    {
        alteration.ThrowIfNull(nameof(alteration));
        if (alteration.TemporaryEffectId != Id)
        {
            throw new InvalidOperationException("Temporary effect ids didnt match while Altering. "
                + $"Tried to merge {alteration.TemporaryEffectId} with {Id}");
        }
        // Tested before the change: a count of 3 altered by -3 returns true and stays 3. The count
        // is thus still whole in OnRemovedInternal, where Fury, for one, needs it to take back
        // what it gave.
        if (Count + alteration.AlterationValue <= 0) return true;
        AlterCount(alteration.AlterationValue);
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
        return false;
    }

    protected virtual void OnAddedInternal()
    {
    }

    protected virtual void OnUpdateInternal(IAbilitySystemContext abilitySystemContext)
    {
    }

    protected virtual void OnRemovedInternal()
    {
    }

    /// <summary>Takes nothing but the count of an effect that never began.</summary>
    protected virtual void TakeOver(TemporaryEffect other) => AlterCount((int)other.Count);

    /// <summary>Never down to nothing: then the effect is removed instead.</summary>
    protected abstract void AlterCount(int alteration);

    /// <summary>
    /// Reads the count when called, so it has to follow the change that it reports.
    /// </summary>
    protected TemporaryEffectDisplayReceipt CreateReceipt() => new(Target.LocalId, Id, Count);
}
