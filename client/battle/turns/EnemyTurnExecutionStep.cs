namespace Corvel.Battle.Cascade;

/// <summary>The enemies act, one after the other. When the battle is left amid it, the step never completes.</summary>
public sealed class EnemyTurnExecutionStep : Component, ITurnStep
{
    [Setting] AbilityAnimationQueue _abilityAnimationQueue = null!;

    EnemyGridTurnExecution _enemyTurn;

    public bool Completed { get; private set; }

    public EnemyTurnExecutionStep Init(EnemyGridTurnExecution enemyTurn)
    {
        (_enemyTurn, Completed) = (enemyTurn, false);
        return this;
    }

    public void StartStep(CancellationToken cancelToken) => StartStepAsync(cancelToken).Forget();

    public void FinishStep(CancellationToken cancelToken)
    {
    }

    async Task StartStepAsync(CancellationToken cancelToken)
    {
        if (cancelToken.IsCancellationRequested) return;
        if (Completed) throw new InvalidOperationException("The turn of the enemies has been shown already.");
        await AnimateAsync(_enemyTurn.ExecutedEnemyAbilities, cancelToken);
        await AnimateAsync(_enemyTurn.ExecutedEnemyTurns, cancelToken);
        if (_enemyTurn.TurnEndBuffRoutine.Length != 0)
            await _abilityAnimationQueue.AnimateRangeAsync(_enemyTurn.TurnEndBuffRoutine, includeOutroDelay: true);
        if (!cancelToken.IsCancellationRequested) Completed = true;
    }

    async Task AnimateAsync(IReadOnlyList<PartialQueueRange>? ranges, CancellationToken cancelToken)
    {
        foreach (var range in ranges ?? [])
        {
            if (cancelToken.IsCancellationRequested) return;
            await _abilityAnimationQueue.AnimateRangeAsync(range, includeOutroDelay: false);
        }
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
