namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>An effect that lasts for a number of updates.</summary>
public abstract class UpdateBasedTemporaryEffect : ITemporaryEffect
{
    EnumStateMachine<TemporaryEffectStateId> _stateMachine;

    protected UpdateBasedTemporaryEffect(
        TemporaryEffectId temporaryEffectId, IBattleEntity target, int updatesLeft, IReactionSystem reactionSystem)
    {
        target.ThrowIfNull(nameof(target));
        updatesLeft.ThrowIfNotPositive(nameof(updatesLeft));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        Id = temporaryEffectId;
        Target = target;
        UpdatesLeft = updatesLeft;
        ReactionSystem = reactionSystem;
    }

    public TemporaryEffectId Id { get; }

    public int UpdatesLeft { get; protected set; }

    public bool IsActive => UpdatesLeft > 0;

    public FixedPoint DisplayValue => UpdatesLeft;

    protected IBattleEntity Target { get; }

    protected IReactionSystem ReactionSystem { get; }

    public void OnAdded(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Created);
        OnAddedInternal();
        abilitySystemContext.AnimationQueue.EnqueueAdd(CreateReceipt());
        _stateMachine.SwitchState(TemporaryEffectStateId.Operational);
    }

    public bool OnUpdate(IAbilitySystemContext abilitySystemContext)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        UpdatesLeft.ThrowIfNotPositive(nameof(UpdatesLeft));
        OnUpdateInternal(abilitySystemContext);
        UpdatesLeft--;
        abilitySystemContext.AnimationQueue.EnqueueUpdate(CreateReceipt());
        return UpdatesLeft == 0;
    }

    public void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved)
    {
        _stateMachine.EnsureState(TemporaryEffectStateId.Operational);
        OnRemovedInternal();
        animationQueue.EnqueueRemove(new TemporaryEffectRemovedReceipt(Target.LocalId, Id, forceRemoved));
        _stateMachine.SwitchState(TemporaryEffectStateId.Expired);
    }

    /// <summary>Takes over nothing but the other effect's updates.</summary>
    public void Merge(ITemporaryEffect other, IAbilitySystemContext abilitySystemContext)
    {
        UpdatesLeft += other.ToMergeInto<UpdateBasedTemporaryEffect>(Id).UpdatesLeft;
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
    }

    public bool Alter(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext)
    {
        alteration.ThrowIfNotFor(Id);
        var updates = UpdatesLeft + alteration.AlterationValue;
        if (updates <= 0)
            return true;
        UpdatesLeft = updates;
        abilitySystemContext.AnimationQueue.EnqueueMerge(CreateReceipt());
        return false;
    }

    protected virtual void OnAddedInternal()
    {
    }

    /// <summary>The tick, before the update is counted down.</summary>
    protected virtual void OnUpdateInternal(IAbilitySystemContext abilitySystemContext)
    {
    }

    protected virtual void OnRemovedInternal()
    {
    }

    TemporaryEffectDisplayReceipt CreateReceipt() => new(Target.LocalId, Id, UpdatesLeft);
}
