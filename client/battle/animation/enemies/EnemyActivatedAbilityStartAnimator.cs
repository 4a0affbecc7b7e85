namespace Corvel.Battle.Ability.Animation;

/// <summary>Lets an enemy draw back for its special ability. Enemies that act together follow each other in a wave.</summary>
public sealed class EnemyActivatedAbilityStartAnimator : EffectAnimator<EnemyBattleModel, int>
{
    [Setting] float _perEnemyPreAnimationDelaySec = 0.1f;

    protected override Task AnimateAsync(EnemyBattleModel model, int enemyIndex, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(model.LocalId, async () =>
        {
            await AsyncUtilities.WaitForSecondsAsync(_perEnemyPreAnimationDelaySec * enemyIndex, cancelToken);
            await Stage.Enemies.LocateEnemy(model.LocalId).AnimateActivatedAbilityAsync(cancelToken);
        }, cancelToken);

    protected override string ToString(EnemyBattleModel model, int enemyIndex) =>
        $"{nameof(EnemyActivatedAbilityStartAnimator)}, EnemyLocalId {model.LocalId}, EnemyIndex {enemyIndex}";
}
