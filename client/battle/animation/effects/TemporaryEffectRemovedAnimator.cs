/*
 * Takes an effect off its owner's view in the owner's queue, so it stays visible until the entries
 * queued before are done.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class TemporaryEffectRemovedAnimator : EffectAnimator<TemporaryEffectRemovedReceipt>
{
    protected override Task AnimateAsync(TemporaryEffectRemovedReceipt receipt, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(receipt.OwnerLocalId, () => Remove(receipt), cancelToken);

    Task Remove(TemporaryEffectRemovedReceipt receipt)
    {
        // No pause follows, so the queue is free again at once. An owner found on neither side
        // throws.
        if (Stage.Team.TryGetCharacter(receipt.OwnerLocalId, out var character)) character.TemporaryEffectRemoved(receipt);
        else if (Stage.Enemies.TryGetEnemy(receipt.OwnerLocalId, out var enemy)) enemy.TemporaryEffectRemoved(receipt);
        else throw new InvalidOperationException($"Entity with id {receipt.OwnerLocalId} wasn't found");
        return Task.CompletedTask;
    }
}
