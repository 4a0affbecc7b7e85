/*
 * Shows a summoning in two queues at once: the new enemy appears in its own queue while the
 * summoner makes its gesture in another. Only the summoner's task is returned, so the caller
 * doesn't wait for the newcomer.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Brings in an enemy that another one has called.</summary>
public sealed class SummonEnemyAnimator : EffectAnimator<SummonEnemyResult>
{
    [Setting] float _sourceExitDelaySec = 0.2f;
    [Setting] float _targetExitDelaySec = 1.5f;

    protected override Task AnimateAsync(SummonEnemyResult result, float delayMultiplier, CancellationToken cancelToken)
    {
        // The longer pause keeps the newcomer's queue busy, so its later steps don't start while
        // it is still appearing.
        Queue(result.BattleModel.LocalId, async () =>
        {
            var summoned = await Stage.Enemies.SpawnEnemyAsync(result.BattleModel, result.BattleModelState, cancelToken);
            summoned.AnimateSpawn(summoned: true);
            await AsyncUtilities.WaitForSecondsAsync(_targetExitDelaySec * delayMultiplier, cancelToken);
        }, cancelToken);
        return Queue(result.SourceLocalID, () =>
        {
            // The summoner must still be on the grid when its step runs.
            if (!Stage.Enemies.TryGetEnemy(result.SourceLocalID, out var summoner))
                throw new ArgumentException($"Summoner {result.SourceLocalID} id not found on the enemy grid");
            summoner.AnimateDoingSummon();
            return AsyncUtilities.WaitForSecondsAsync(_sourceExitDelaySec * delayMultiplier, cancelToken);
        }, cancelToken);
    }
}
