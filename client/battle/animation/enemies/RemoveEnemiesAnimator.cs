/*
 * Removes enemies one by one, each at the end of its own queue. AnimateAsync only starts the
 * removals and returns a finished task, so its caller isn't held up by them. Each removal first
 * waits for the enemy's queue to run out, then queues RemoveAsync under the same id.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Takes fallen enemies off the board when nothing more is to be seen of them.</summary>
public sealed class RemoveEnemiesAnimator : EffectAnimator<IReadOnlyList<EntityRemovedReceipt>, bool>
{
    [Setting] float _autoKillStartDelay = 0.2f;
    [Setting] float _autoKillTailDelay = 0.5f;

    protected override Task AnimateAsync(
        IReadOnlyList<EntityRemovedReceipt> removed, bool autoKilled, float delayMultiplier, CancellationToken cancelToken)
    {
        foreach (var receipt in removed) QueueRemovalOnceOtherAnimationsCompletedAsync(receipt, autoKilled, cancelToken).Forget();
        return Task.CompletedTask;
    }

    protected override string ToString(IReadOnlyList<EntityRemovedReceipt> removed, bool autoKilled) =>
        removed.Count == 0
            ? nameof(RemoveEnemiesAnimator)
            : $"{nameof(RemoveEnemiesAnimator)}, {string.Join(", ", removed.Select(receipt => receipt.EntityId))}, autoKilled {autoKilled}";

    async Task QueueRemovalOnceOtherAnimationsCompletedAsync(EntityRemovedReceipt receipt, bool autoKilled, CancellationToken cancelToken)
    {
        // Waiting before queueing keeps the removal from taking a place ahead of steps that are
        // added while the queue still runs.
        await EntityQueues.WaitForTaskQueueCompletedAsync(receipt.EntityId, cancelToken);
        await Queue(receipt.EntityId, () => RemoveAsync(receipt, autoKilled, cancelToken), cancelToken);
    }

    async Task RemoveAsync(EntityRemovedReceipt receipt, bool autoKilled, CancellationToken cancelToken)
    {
        // Only an automatic kill gets the pauses before and after; otherwise both are 0.
        await AsyncUtilities.WaitForSecondsAsync(autoKilled ? _autoKillStartDelay : 0, cancelToken);
        // The enemy must still be on the grid when its step runs, so a second removal of the same
        // id would throw.
        if (!Stage.Enemies.TryGetEnemy(receipt.EntityId, out var enemy))
            throw new InvalidOperationException($"Entity removal receipt wasn't recognized {receipt}");
        await enemy.AnimateRemovalAsync(receipt.EntityId, autoKilled);
        await AsyncUtilities.WaitForSecondsAsync(autoKilled ? _autoKillTailDelay : 0, cancelToken);
    }
}
