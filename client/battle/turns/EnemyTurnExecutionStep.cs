/*
 * Plays the enemies' part of a turn from ranges of the animation queue: first their abilities,
 * then their turns, then the buffs at the turn's end. Each range is awaited before the next
 * begins. The trigger holds the data and passes it to the reused step through Init.
 */
namespace Corvel.Battle.Cascade;

/// <summary>The enemies act, one after the other.</summary>
public sealed class EnemyTurnExecutionStep : TurnStep
{
    [Setting] AbilityAnimationQueue _abilityAnimationQueue = null!;

    EnemyGridTurnExecution _enemyTurn;

    public EnemyTurnExecutionStep Init(EnemyGridTurnExecution enemyTurn)
    {
        _enemyTurn = enemyTurn;
        return this;
    }

    protected override async Task PlayAsync(CancellationToken cancelToken)
    {
        await AnimateAsync(_enemyTurn.ExecutedEnemyAbilities);
        await AnimateAsync(_enemyTurn.ExecutedEnemyTurns);
        // An empty range is skipped, and with it the outro delay that only this last part asks
        // for.
        if (_enemyTurn.TurnEndBuffRoutine.Length != 0)
            await _abilityAnimationQueue.AnimateRangeAsync(_enemyTurn.TurnEndBuffRoutine, includeOutroDelay: true);
    }

    async Task AnimateAsync(IReadOnlyList<PartialQueueRange>? ranges)
    {
        // A null list counts as an empty one.
        foreach (var range in ranges ?? []) await _abilityAnimationQueue.AnimateRangeAsync(range, includeOutroDelay: false);
    }
}

public sealed class EnemyTurnExecutionTrigger : ITurnStepTrigger
{
    readonly EnemyTurnExecutionStep _executionStepController;
    readonly EnemyGridTurnExecution _enemyTurn;

    public EnemyTurnExecutionTrigger(EnemyTurnExecutionStep executionStepController, EnemyGridTurnExecution enemyTurn)
    {
        ArgumentNullException.ThrowIfNull(executionStepController);
        (_executionStepController, _enemyTurn) = (executionStepController, enemyTurn);
    }

    public ITurnStep TriggerStep() => _executionStepController.Init(_enemyTurn);
}
