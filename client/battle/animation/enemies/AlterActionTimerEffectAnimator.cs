/*
 * Hands a changed action timer to the HUD of its enemy as a step in that enemy's queue, so the
 * change shows in turn with the enemy's other queued steps.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows how many turns an enemy still waits.</summary>
public sealed class AlterActionTimerEffectAnimator : EffectAnimator<ActionTimerAlterationReceipt>
{
    protected override Task AnimateAsync(ActionTimerAlterationReceipt receipt, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(receipt.EntityId, () =>
        {
            Stage.Enemies.LocateEnemy(receipt.EntityId).Hud.EnemyActionTimer.AlterActionTimer(receipt);
            return Task.CompletedTask;
        }, cancelToken);
}
