/*
 * Shows a change of mana on the character or enemy it concerns, in that entity's queue and without
 * a pause after it.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class AlterManaAnimator : EffectAnimator<ManaAlterationReceipt>
{
    /// <summary>
    /// A default receipt completes at once and leaves the queues untouched.
    /// </summary>
    protected override Task AnimateAsync(ManaAlterationReceipt receipt, float delayMultiplier, CancellationToken cancelToken) =>
        receipt == default ? Task.CompletedTask : Queue(receipt.EntityId, () => AlterMana(receipt), cancelToken);

    Task AlterMana(ManaAlterationReceipt receipt)
    {
        // The entity is looked up when its turn in the queue comes, not when the order is played.
        if (Stage.Team.TryGetCharacter(receipt.EntityId, out var character)) character.AlterMana(receipt);
        else if (Stage.Enemies.TryGetEnemy(receipt.EntityId, out var enemy)) enemy.AlterMana(receipt);
        else throw new InvalidOperationException($"Received mana receipt with invalid entity id {receipt.EntityId}. Full receipt {receipt}");
        return Task.CompletedTask;
    }
}
