/*
 * Refreshes a temporary effect on whoever owns it, as a step in the owner's queue, so the owner is
 * looked up when the step runs and not when the receipt comes in.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class TemporaryEffectUpdateAnimator : EffectAnimator<TemporaryEffectDisplayReceipt>
{
    protected override Task AnimateAsync(TemporaryEffectDisplayReceipt receipt, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(receipt.OwnerLocalId, () => Update(receipt), cancelToken);

    Task Update(TemporaryEffectDisplayReceipt receipt)
    {
        // The team is asked first, the enemies only when it doesn't know the id.
        if (Stage.Team.TryGetCharacter(receipt.OwnerLocalId, out var character)) character.TemporaryEffectUpdate(receipt);
        else if (Stage.Enemies.TryGetEnemy(receipt.OwnerLocalId, out var enemy)) enemy.TemporaryEffectUpdated(receipt);
        else throw new InvalidOperationException($"Entity with id {receipt.OwnerLocalId} wasn't found");
        return Task.CompletedTask;
    }
}
