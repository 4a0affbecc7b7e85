/*
 * Reports a changed action timer to the animation queue, as the difference together with the value
 * it led to.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>The turns until an enemy's basic ability changed.</summary>
public readonly record struct ActionTimerAlterationReceipt
{
    public ActionTimerAlterationReceipt(string entityId, int actionTimerDifference, int resultingActionTimer)
    {
        entityId.ThrowIfNullOrEmpty(nameof(entityId));
        // Only the resulting timer has a lower bound, and zero is allowed. The difference is
        // stored as given, may be negative and is not compared with the result.
        resultingActionTimer.ThrowIfNegative(nameof(resultingActionTimer));
        EntityId = entityId;
        ActionTimerDifference = actionTimerDifference;
        ResultingActionTimer = resultingActionTimer;
    }

    public string EntityId { get; }

    public int ActionTimerDifference { get; }

    public int ResultingActionTimer { get; }

    public override string ToString() =>
        $"{nameof(ActionTimerAlterationReceipt)}: {nameof(EntityId)} {EntityId}, "
        + $"{nameof(ActionTimerDifference)} {ActionTimerDifference}, {nameof(ResultingActionTimer)} {ResultingActionTimer}";
}
