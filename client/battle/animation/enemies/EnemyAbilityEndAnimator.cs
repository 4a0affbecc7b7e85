/*
 * Plays the end of an enemy's ability as a step in that enemy's queue.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Lets an enemy fall back to its place after it has acted.</summary>
public sealed class EnemyAbilityEndAnimator : EffectAnimator<EnemyBattleModel>
{
    protected override Task AnimateAsync(EnemyBattleModel model, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(model.LocalId, async () =>
        {
            var enemy = Stage.Enemies.LocateEnemy(model.LocalId);
            // Without this wait the return could start over an animation that is still running.
            // Only the wait can be cancelled; the return takes no token.
            await enemy.WaitCurrentAnimationFinishedAsync(cancelToken);
            await enemy.AnimateAbilityEndAsync();
        }, cancelToken);

    protected override string ToString(EnemyBattleModel model) => $"{nameof(EnemyAbilityEndAnimator)}, EnemyLocalId {model.LocalId}";
}
