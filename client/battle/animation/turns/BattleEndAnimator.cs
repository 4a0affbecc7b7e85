/*
 * Closes a battle in a fixed order: the queues run out, a victory is called out, a pause follows,
 * and some levels then wait for the death animations. It queues nothing itself, so its task covers
 * the whole ending.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Lets everything come to its end before the results are shown.</summary>
public sealed class BattleEndAnimator : EffectAnimator<EndCondition>
{
    [Inject] readonly IReadOnlyBattleModel _readOnlyBattleModel = null!;
    [Inject] readonly IBattleDataProvider _battleDataProvider = null!;
    [Setting] float _battleEndDelaySec = 0.65f;

    /// <summary>Calls out that the field is won, before the results are counted.</summary>
    [Setting] AnimatorWithCallbacks _sign = null!;

    protected override async Task AnimateAsync(EndCondition battleEndCondition, float delayMultiplier, CancellationToken cancelToken)
    {
        await EntityQueues.WaitForAllTasksCompletedAsync(cancelToken);
        // The sign's callback must come before the pause starts; other outcomes skip the sign.
        if (battleEndCondition == EndCondition.Victory) await _sign.TriggerAndExpectCallbackAsync("Won", cancelToken);
        await AsyncUtilities.WaitForSecondsAsync(_battleEndDelaySec, cancelToken);
        // Needs a victory, optional settings for the mission and the flag in them; if one is
        // missing, the battle ends right after the pause.
        if (battleEndCondition == EndCondition.Victory
            && _battleDataProvider.TryGetBattleLevelOptionalConfigurationsByMissionId(_readOnlyBattleModel.MissionId, out var level)
            && level.WaitForEnemyDeathAnimationsDoneOnVictory)
            await Stage.Enemies.WaitForAllDeathAnimationsDoneAsync(cancelToken);
    }
}
