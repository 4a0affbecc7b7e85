/*
 * Keeps the phases of a battle in order with a state machine: a phase checks that its state is
 * due, works on the board, the enemies, the team or the ability system, and then usually lets the
 * end test choose between the next state and the end. AttachDependencies and StartBattle must come
 * first, in that order. The phases share one animation queue, and the ranges they return are built
 * from its pending count before and after the work.
 */
namespace Corvel.Model.Battle;

using System.Diagnostics;

/// <summary>
/// The referee of one battle. A turn is the player's swap, its cascades one by one, the end of the player's phase, the
/// enemies' turn and the start of the next turn; after each of them the battle may be over. Between two phases the screen
/// plays what the last one put on the animation queue.
/// </summary>
public sealed class TurnOperationOrder : IReadWriteTurnOperationOrder, IDamageEnvironmentProvider
{
    /// <summary>From here on a cascade is noted in the log; it does not stop.</summary>
    public const int MaxCascadeSupported = 100;

    /// <summary>
    /// Stands in _currentCascade before the first swap and after a swap without a match. Real
    /// cascades count from 1, and 0 is what CreateContext takes for a situation outside cascades.
    /// </summary>
    const int NoCascade = -1;

    IBattleConfig _battleConfig = null!;
    IReadWriteGemGrid _gemGrid = null!;
    IReadWriteEnemyGrid _enemyGrid = null!;
    IReadWriteBattleTeam _battleTeam = null!;
    IReadWriteAbilitySystem _abilitySystem = null!;
    /// <summary>
    /// Assigned nowhere in this class, so it begins with its default value, which
    /// AttachDependencies expects to count as Created, the state numbered 0.
    /// </summary>
    EnumStateMachine<TurnOperationOrderState> _stateMachine;
    IBattleEndTest _battleEndTest = null!;

    /// <summary>The latest situation within cascades, and outside them.</summary>
    EnvironmentContext? _cascadeContext;
    EnvironmentContext? _plainContext;

    GemProjectileCreator _projectileCreator = null!;
    ProjectileCascadeResolver _projectileResolver = null!;

    /// <summary>The cascade of the current swap that is being resolved.</summary>
    int _currentCascade = NoCascade;

    public int TurnCount { get; private set; }

    public int ExecutedCharacterAbilities { get; private set; }

    public IReadOnlyDictionary<FactionColor, int> TotalMatches => _gemGrid.TotalMatches;

    public EndResult? EndResult { get; private set; }

    public bool HasBattleEnded => EndResult is not null;

    /// <summary>
    /// Passes 0 as the cascade number even while a cascade is being resolved, so whoever asks here
    /// gets the situation outside cascades. Before AttachDependencies the check throws.
    /// </summary>
    public IEnvironmentContext Context
    {
        get
        {
            ThrowIfInvalid();
            return CreateContext(cascadeNumber: 0);
        }
    }

    public IDamageFilterCollection EnemyDirectFilters => _battleConfig.EnemyAttackDamageFilters;

    public IDamageFilterCollection AbilityFilters => _battleConfig.AbilityDamageFilters;

    IAbilityAnimationQueue Queue => _abilitySystem.AnimationQueue;

    /// <summary>Asked before texts with parts are made: room for the parts is taken even when nobody reads them.</summary>
    bool IsLogged => _battleConfig.Logger is not null;

    /// <summary>
    /// Works once, since a second call no longer finds the state Created. The arguments are checked
    /// before the first field is written, so a null or an invalid configuration leaves the object
    /// as it was.
    /// </summary>
    public void AttachDependencies(
        IBattleConfig battleConfig,
        IReadWriteGemGrid gemGrid,
        IReadWriteEnemyGrid enemyGrid,
        IReadWriteBattleTeam battleTeam,
        IReadWriteAbilitySystem abilitySystem,
        IBattleEndTest battleEndTest)
    {
        _stateMachine.EnsureState(TurnOperationOrderState.Created);
        battleConfig.ThrowIfNull(nameof(battleConfig));
        battleConfig.ThrowIfInvalid();
        gemGrid.ThrowIfNull(nameof(gemGrid));
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        battleTeam.ThrowIfNull(nameof(battleTeam));
        abilitySystem.ThrowIfNull(nameof(abilitySystem));
        battleEndTest.ThrowIfNull(nameof(battleEndTest));
        _battleConfig = battleConfig;
        _gemGrid = gemGrid;
        _enemyGrid = enemyGrid;
        _battleTeam = battleTeam;
        _abilitySystem = abilitySystem;
        _battleEndTest = battleEndTest;
        // The width of the board is handed over once, so the board must keep its number of columns
        // for the whole battle.
        _projectileCreator = new GemProjectileCreator(
            battleTeam, gemGrid.Grid.Columns, battleConfig.CombatMultiplierProvider, battleConfig.CascadeDamageFilters);
        _projectileResolver = new ProjectileCascadeResolver(
            enemyGrid,
            battleTeam,
            battleConfig.CascadeDamageFilters,
            battleConfig.AbilityAnimationQueue,
            abilitySystem,
            battleConfig.EnablePiercingProjectilesExtraWideCollider);
        _stateMachine.SwitchState(TurnOperationOrderState.WaitingToStart);
    }

    /// <summary>
    /// Queues the opening and the full board before the first wave starts, so they play ahead of
    /// any reaction. The end test comes last, as reactions can already decide the battle here.
    /// </summary>
    public PartialQueueRange StartBattle()
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingToStart);
        TurnCount = 1;
        var start = Queue.PendingAnimationsCount;
        Queue.EnqueueGameStart();
        Queue.EnqueueNewTurn(TurnCount);
        Queue.Enqueue([], _gemGrid.Grid.CopyFullGrid(), GemShiftAnimationOption.NoAnimationQueueBlock);
        _enemyGrid.StartFirstWave();
        StartPlayerTurn();
        ShuffleGemGridIfNecessary(GemShiftAnimationOption.LongDelay);
        var end = Queue.PendingAnimationsCount;
        TestIfBattleEnded(TurnOperationOrderState.WaitingForAction);
        return new PartialQueueRange(start, end);
    }

    /// <summary>
    /// The swap is made on the real board and tried as cascade 1. Without a match, swapping the
    /// same two tiles again restores the board, and the state stays WaitingForAction for another
    /// try.
    /// </summary>
    public BattleCascade? StartTurnSwapGems(GridIndex tileIndex, GridIndex pairTileIndex)
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingForAction);
        _currentCascade = 1;
        var started = StartClock();
        _enemyGrid.ThrowIfInvalid();
        _gemGrid.SwapGems(tileIndex, pairTileIndex);
        if (ProcessCascade() is not { } cascade)
        {
            LogNoMatch(tileIndex, pairTileIndex);
            _currentCascade = NoCascade;
            _gemGrid.SwapGems(tileIndex, pairTileIndex);
            return null;
        }
        if (IsLogged) LogTurn(started);
        TestIfBattleEnded(TurnOperationOrderState.WaitingForNextCascadeIteration);
        return cascade;
    }

    /// <summary>
    /// The number rises before the search: after two cascades with matches, the next call works as
    /// cascade 3. If that finds nothing, the state moves on to the cascade end without an end test.
    /// </summary>
    public BattleCascade? ContinueTurnNextCascadeIteration()
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingForNextCascadeIteration);
        _currentCascade++;
        _enemyGrid.ThrowIfInvalid();
        var cascade = ProcessCascade();
        if (cascade is null)
            _stateMachine.SwitchState(TurnOperationOrderState.WaitingForCascadeEnd);
        else
            TestIfBattleEnded(TurnOperationOrderState.WaitingForNextCascadeIteration);
        return cascade;
    }

    public PartialQueueRange ContinueTurnCascadesEnd()
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingForCascadeEnd);
        // The player's phase is the rivals' phase for the enemies, hence the two names for one
        // moment. The range opens where the team's update began and closes after the reactions, so
        // it takes in the enemies' effects too.
        var start = _battleTeam.OnUpdateTempEffects(TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase).QueueSizeBeforeStart;
        _enemyGrid.OnUpdateTempEffects(TemporaryEffectsUpdatePhase.UpdateAfterRivalsPhase);
        _abilitySystem.TriggerReaction(TriggerId.PlayerTurnEnded, null, null);
        TestIfBattleEnded(TurnOperationOrderState.WaitingForEnemyTurn);
        return new PartialQueueRange(start, Queue.PendingAnimationsCount);
    }

    public EnemyGridTurn ContinueTurnEnemyTurn()
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingForEnemyTurn);
        var turn = _enemyGrid.EnemyTurn(_battleTeam);
        TestIfBattleEnded(TurnOperationOrderState.WaitingForTurnFinalization);
        return turn;
    }

    /// <summary>Opens the next turn. With a limit of n turns the battle ends here when the n-th is over.</summary>
    public FinalizeTurnHistory FinalizeTurn()
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingForTurnFinalization);
        // Raised before the reactions and the end test, so the end of the fifth turn is tested
        // with 6.
        TurnCount++;
        var start = Queue.PendingAnimationsCount;
        StartPlayerTurn();
        // Splits the queue between the two ranges: if the reactions take the count from 40 to 43,
        // and the shuffle and the new turn take it to 45, the trigger gets 40 to 43 and the
        // shuffle 43 to 45.
        var shuffleStart = Queue.PendingAnimationsCount;
        ShuffleGemGridIfNecessary(GemShiftAnimationOption.ShortDelay);
        if (!TestIfBattleEnded(TurnOperationOrderState.WaitingForAction)) Queue.EnqueueNewTurn(TurnCount);
        return new FinalizeTurnHistory(
            new PartialQueueRange(shuffleStart, Queue.PendingAnimationsCount), new PartialQueueRange(start, shuffleStart));
    }

    /// <summary>
    /// Uses up no turn: unless the battle ends, the state is WaitingForAction again, so more
    /// abilities may follow before the swap. The count rises after the ability has run, so one that
    /// throws is not counted.
    /// </summary>
    public PartialQueueRange ExecuteCharacterAbility(int characterIndex, ManualTargetSelection selectedTargets)
    {
        _stateMachine.EnsureState(TurnOperationOrderState.WaitingForAction);
        var start = Queue.PendingAnimationsCount;
        _battleTeam.ExecuteCharacterAbility(characterIndex, selectedTargets);
        // Comes before the end test, so that the test sees the wave as cleared if the ability
        // finished it off.
        _enemyGrid.TryClearCurrentWave();
        ExecutedCharacterAbilities++;
        TestIfBattleEnded(TurnOperationOrderState.WaitingForAction);
        ShuffleGemGridIfNecessary(GemShiftAnimationOption.LongDelay);
        return new PartialQueueRange(start, Queue.PendingAnimationsCount);
    }

    public void Flee() => End(EndCondition.Flee);

    /// <summary>
    /// Allowed in any state but BattleEnded, so a second end throws instead of replacing the first
    /// result.
    /// </summary>
    public void End(EndCondition condition)
    {
        _stateMachine.EnsureNotState(TurnOperationOrderState.BattleEnded);
        EndResult = new EndResult(condition);
        _stateMachine.SwitchState(TurnOperationOrderState.BattleEnded);
    }

    /// <summary>
    /// A request after the end is only logged, and the first result stays. Otherwise the end test
    /// has to confirm the timeout; if it gives no result, the call throws and the state is left as
    /// it was.
    /// </summary>
    public void RequestEndBattleByTimeout(long currentTime)
    {
        if (HasBattleEnded)
        {
            _battleConfig.Logger?.Warn(() => "Trying to timeout battle that has already ended");
            return;
        }
        EndResult = _battleEndTest.TestIfTimeout(currentTime);
        if (!HasBattleEnded) throw new InvalidOperationException("Battle is not timed out but timeout was called");
        _stateMachine.SwitchState(TurnOperationOrderState.BattleEnded);
    }

    public void ThrowIfInvalid()
    {
        _gemGrid.ThrowIfNull(nameof(_gemGrid));
        _battleTeam.ThrowIfNull(nameof(_battleTeam));
        _enemyGrid.ThrowIfNull(nameof(_enemyGrid));
    }

    /// <summary>
    /// Null when nothing matches. The board is refilled before the projectiles fly: both draw from the battle's generator,
    /// so their order is part of the rules.
    /// </summary>
    BattleCascade? ProcessCascade()
    {
        var started = StartClock();
        var gemCascade = _gemGrid.DoNextCascade(_currentCascade, _battleConfig.Logger);
        if (gemCascade == default)
        {
            LogCascadesStopped();
            return null;
        }

        var refillStart = Queue.PendingAnimationsCount;
        var refill = _gemGrid.DoPostCascadeTileShift(_battleConfig.RandomModel, gemCascade.AllMatchedGemIndices);
        Queue.Enqueue(refill.ShiftedTiles, refill.SpawnedTiles, GemShiftAnimationOption.ShortDelay);
        var refillRange = new PartialQueueRange(refillStart, Queue.PendingAnimationsCount);

        var projectiles = _projectileCreator.CreateCascade(gemCascade, _currentCascade, CreateContext(_currentCascade));
        var flight = _projectileResolver.SimulateProjectileCascade(projectiles);
        // Waits until the projectiles have been resolved, so the owners of abilities on removed
        // gems are still registered during the flight.
        _gemGrid.UnregisterRemovedGemAbilityOwners();
        if (IsLogged) LogCascade(started);
        return new BattleCascade(gemCascade, flight, _currentCascade, projectiles.CascadeDamageMultiplier, refillRange);
    }

    void StartPlayerTurn()
    {
        // The evaluator is built only when something listens; otherwise the trigger is still
        // raised, with null in its place.
        var evaluator = _abilitySystem.HasListeners(TriggerId.PlayerTurnStarted)
            ? AbilityVariables.CreateTurnPhaseExpressionEvaluator(
                _enemyGrid.AnyWaveEnemyHasFullMana, _abilitySystem.CreateEvaluator(TriggerId.PlayerTurnStarted))
            : null;
        _abilitySystem.TriggerReaction(TriggerId.PlayerTurnStarted, evaluator, null);
        _enemyGrid.TryClearCurrentWave();
    }

    void ShuffleGemGridIfNecessary(GemShiftAnimationOption animationOption)
    {
        if (_gemGrid.ShuffleIfNeeded(_battleConfig.RandomModel, _battleConfig.Logger) is { } moves)
            Queue.Enqueue(moves, new GemMap(0), animationOption);
    }

    /// <summary>
    /// Takes the state for a battle that goes on, and returns true when it does not. EndResult is
    /// overwritten on each call, so callers first make sure that the battle has not ended.
    /// </summary>
    bool TestIfBattleEnded(TurnOperationOrderState switchIfInProgress)
    {
        EndResult = _battleEndTest.TestIfEnded(TurnCount);
        _stateMachine.SwitchState(HasBattleEnded ? TurnOperationOrderState.BattleEnded : switchIfInProgress);
        return HasBattleEnded;
    }

    /// <summary>Reactions ask for it far more often than the situation changes.</summary>
    EnvironmentContext CreateContext(int cascadeNumber)
    {
        // Refers to one of the two fields, so the assignment at the end stores the new context
        // there. With a single field, questions from within and outside a cascade would keep
        // pushing out each other's context.
        ref var known = ref cascadeNumber == 0 ? ref _plainContext : ref _cascadeContext;
        // The total of waves and the boss flag are not compared, so they may change only together
        // with the values that are.
        if (known is { } latest && latest.CascadeNumber == cascadeNumber && latest.TurnCount == TurnCount
            && latest.TurnCountAtCurrentWave == _enemyGrid.TurnCountAtCurrentWave
            && latest.WaveNumber == _enemyGrid.CurrentWaveIndex)
        {
            return latest;
        }
        return known = new EnvironmentContext(
            cascadeNumber,
            TurnCount,
            _enemyGrid.TurnCountAtCurrentWave,
            _enemyGrid.CurrentWaveIndex,
            _enemyGrid.TotalWaves,
            _enemyGrid.CurrentWaveIsBossWave,
            _battleConfig.RandomModel);
    }

    /// <summary>Only the log wants to know, and on some machines the clock is slow.</summary>
    long StartClock() => IsLogged ? Stopwatch.GetTimestamp() : 0;

    void LogTurn(long started) =>
        _battleConfig.Logger?.Trace(() => $"Took {MillisecondsSince(started)} ms to resolve full turn.");

    void LogNoMatch(GridIndex tile, GridIndex pair) =>
        _battleConfig.Logger?.Trace(() => $"No match is detected for a swap {tile} with {pair}.");

    void LogCascadesStopped() => _battleConfig.Logger?.Trace(
        () => $"Cascade stopped at iteration {_currentCascade} due to no further matches");

    /// <summary>Log searches look for these texts, odd characters included.</summary>
    void LogCascade(long started)
    {
        _battleConfig.Logger?.Trace(() =>
            $"Took {MillisecondsSince(started)} ms to apply cascade {_currentCascade}\u00A0damage to enemy board.");
        if (_currentCascade >= MaxCascadeSupported)
            _battleConfig.Logger?.Info(() => $"Exceptional situation: there's {_currentCascade} cascades ßgenerated!");
    }

    /// <summary>
    /// Runs only inside log texts, so without a logger the 0 from StartClock is not used.
    /// </summary>
    static long MillisecondsSince(long started) => (long)Stopwatch.GetElapsedTime(started).TotalMilliseconds;
}
