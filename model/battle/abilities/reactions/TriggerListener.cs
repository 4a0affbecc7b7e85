/*
 * Runs an ability in answer to a trigger. ExecuteListener first asks whether the owner's state
 * allows it, then whether the inherited rule holds, and only then brackets the ability's run with
 * an entry in the animation queue.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>The ability in a reactive slot.</summary>
public sealed class TriggerListener : TriggerListenerBase
{
    readonly SlotId _slot;
    readonly bool _executeEvenIfOwnerDead;

    public TriggerListener(
        IBattleEntity source,
        SlotId slot,
        AbilityCreationReceipt creationReceipt,
        string? triggerRule,
        bool executeEvenIfOwnerDead,
        int reactionPriority)
        : base(source, triggerRule)
    {
        _slot = slot;
        CreationReceipt = creationReceipt;
        _executeEvenIfOwnerDead = executeEvenIfOwnerDead;
        ReactionPriority = reactionPriority;
        // Runs the override below, so the receipt has to be assigned before this call.
        ThrowIfInvalid();
    }

    public AbilityCreationReceipt CreationReceipt { get; }

    public int ReactionPriority { get; }

    /// <summary>An ability that shows nothing leaves no trace in the queue, but it ran all the same.</summary>
    public override bool ExecuteListener(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext)
    {
        // Tested before the condition, so a dead owner's rule is not even evaluated unless the
        // flag allows it.
        if (!Source.IsAlive && !_executeEvenIfOwnerDead) return false;
        if (!ConditionSatisfied(triggerEvaluator)) return false;

        var queue = abilitySystemContext.AnimationQueue;
        queue.Enqueue(Source.LocalId, triggerId, _slot);
        // Counted after the trigger's own entry is queued, so an equal count after Execute means
        // that the ability added nothing. With 4 before and 4 after, the entry is taken back; with
        // 6 after, it stays.
        var countBefore = queue.PendingAnimationsCount;
        CreationReceipt.Ability.Execute(abilitySystemContext);
        queue.RemoveLastIfSameSize(countBefore);
        return true;
    }

    public override void ThrowIfInvalid()
    {
        base.ThrowIfInvalid();
        CreationReceipt.ThrowIfInvalid();
    }
}
