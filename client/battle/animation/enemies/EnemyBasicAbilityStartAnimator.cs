/*
 * Starts an enemy's basic attack in its own queue, after a delay that grows with its index, so
 * that enemies whose steps start together move one after the other.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Lets an enemy draw back for its ordinary attack, visibly angrier when it will strike more than once.</summary>
public sealed class EnemyBasicAbilityStartAnimator : EffectAnimator<EnemyBattleModel, int, int>
{
    [Setting] float _perEnemyPreAnimationDelaySec = 0.1f;

    protected override Task AnimateAsync(
        EnemyBattleModel model, int enemyIndex, int repetitions, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(model.LocalId, async () =>
        {
            // With the default 0.1, index 0 starts at once and index 3 after 0.3 seconds. The
            // delay multiplier isn't applied here.
            await AsyncUtilities.WaitForSecondsAsync(_perEnemyPreAnimationDelaySec * enemyIndex, cancelToken);
            await Stage.Enemies.LocateEnemy(model.LocalId).AnimateBasicAbilityAsync(repetitions, cancelToken);
        }, cancelToken);

    protected override string ToString(EnemyBattleModel model, int enemyIndex, int repetitions) =>
        $"{nameof(EnemyBasicAbilityStartAnimator)}, EnemyLocalId {model.LocalId}, EnemyIndex {enemyIndex}, repetitions {repetitions}";
}
