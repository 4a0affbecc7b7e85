/*
 * Runs the enemy side of a battle as a sequence of waves. The constructor takes the first or the
 * saved wave from the grid builder; AttachDependencies and StartFirstWave must follow in that
 * order before a turn or a summon is accepted. A turn fires its start reactions, lets the enemies
 * act, updates the temporary effects and fires its end reactions. TryClearCurrentWave runs in
 * between to remove the dead and to start the next wave or halt the board. The model list and the
 * bounding box grid run in parallel, index for index.
 */
namespace Corvel.Model.Battle.Enemy;

/// <summary>The enemies' side of the battle: wave after wave they stand on their board, act in their turn and are cleared away.</summary>
public sealed class EnemyGrid : IReadWriteEnemyGrid, IViewModel, IAnalyzable
{
    /// <summary>The usual answer of <see cref="ReapCorpses"/>, which runs after every row and every reaction.</summary>
    static readonly List<EntityRemovedReceipt> Nobody = [];

    static readonly string AnyWaveEnemyHasTagName = AbilityVariables.AnyWaveEnemyMethod(AbilityVariables.HasTag);

    /// <summary>
    /// Not assigned in the constructor, so it begins at its default value; AttachDependencies
    /// expects that to read as Created, which is 0.
    /// </summary>
    EnumStateMachine<EnemyGridOperationOrderState> _operationState;
    readonly IEnemyGridBuilder _enemyGridBuilder;
    readonly EnemyBoundingBoxGrid _boundingBoxGrid;
    readonly IEnrageModel? _enrageModel;
    /// <summary>
    /// One object handed to the enemies at registration, so they share the weights; EnemyTurn
    /// resets it, so they last for one enemy turn.
    /// </summary>
    readonly SelectionWeights<IBattleEntity> _persistentTargetingWeights = new();
    /// <summary>
    /// Working copy that NotePresent refills and returns. There is only one, so a call made while
    /// another loop still walks the list would change it under that loop.
    /// </summary>
    readonly List<EnemyBattleModel> _present = [];
    readonly Action? _onWaveUpdatedCallback;
    readonly Action<string, FixedPoint>? _onEnemyDeadCallback;
    /// <summary>
    /// Replaced by a new list with each next wave, so a reference taken from Models before that
    /// goes stale. Index i here belongs to the box at index i in the grid.
    /// </summary>
    List<EnemyBattleModel> _battleModels;
    IReadWriteAbilitySystem? _readWriteAbilitySystem;
    EnemyGridAnalytics? _enemyGridAnalytics;

    /// <param name="enrageModel">The shared pool of an enraged battle; null in all others.</param>
    /// <param name="onWaveUpdatedCallback">Called when a wave has started and when an enemy was summoned.</param>
    /// <param name="onEnemyDeadCallback">Called with id and maximum health of each enemy that leaves the board.</param>
    public EnemyGrid(
        IEnemyGridBuilder gridBuilder,
        IEnrageModel? enrageModel,
        Action? onWaveUpdatedCallback,
        Action<string, FixedPoint>? onEnemyDeadCallback)
    {
        gridBuilder.ThrowIfNull(nameof(gridBuilder));
        _enemyGridBuilder = gridBuilder;
        _enrageModel = enrageModel;
        _onWaveUpdatedCallback = onWaveUpdatedCallback;
        _onEnemyDeadCallback = onEnemyDeadCallback;
        _battleModels = gridBuilder.InitializeGrid(out _boundingBoxGrid, out var waveIndex, enrageModel);
        CurrentWaveIndex = waveIndex;
        gridBuilder.AnalyticsManager?.RegisterAnalyzable(this, null);
    }

    public int CurrentWaveIndex { get; private set; }

    /// <summary>The enemy turns that the current wave has completed.</summary>
    public int TurnCountAtCurrentWave { get; private set; }

    public int TotalWaves => _enemyGridBuilder.TotalWaves;

    public int TotalEnemies => _enemyGridBuilder.TotalEnemies;

    public IReadOnlyList<EnemyBattleModel> Models => _battleModels;

    public IReadOnlyBoundingBoxGrid BoundingBoxGrid => _boundingBoxGrid;

    public IEnemyVisualGrid VisualBoundingBoxGrid => _boundingBoxGrid;

    public EnemyGridState CurrentState => new(CurrentWaveIndex, _battleModels);

    public bool CurrentWaveIsBossWave => _enemyGridBuilder.IsBossWave(CurrentWaveIndex);

    public bool IsEnragedBattle => _enrageModel is not null;

    public bool Halted => _operationState.State == EnemyGridOperationOrderState.Halted;

    /// <summary>
    /// With three waves this holds on an empty board at index 0 or 1, but not at index 2.
    /// </summary>
    public bool NeedToSpawnNewWave => _battleModels.Count == 0 && CurrentWaveIndex < TotalWaves - 1;

    public bool HasObjectiveAlive
    {
        get
        {
            foreach (var enemy in _battleModels)
            {
                if (enemy.Objective && enemy.IsAlive) return true;
            }
            return false;
        }
    }

    public bool AnyWaveEnemyHasFullMana
    {
        get
        {
            foreach (var enemy in _battleModels)
            {
                if (enemy.IsFullMana) return true;
            }
            return false;
        }
    }

    public EnemyGrid AttachDependencies(IReadWriteAbilitySystem readWriteAbilitySystem)
    {
        _operationState.EnsureState(EnemyGridOperationOrderState.Created);
        readWriteAbilitySystem.ThrowIfNull(nameof(_readWriteAbilitySystem));
        _readWriteAbilitySystem = readWriteAbilitySystem;
        RegisterAbilities();
        _operationState.SwitchState(EnemyGridOperationOrderState.AbilitiesAttached);
        return this;
    }

    public void StartFirstWave()
    {
        _operationState.EnsureState(EnemyGridOperationOrderState.AbilitiesAttached);
        // Set before the wave is triggered, because TriggerCurrentWave and reactions such as a
        // summon need the Operational state.
        _operationState.SwitchState(EnemyGridOperationOrderState.Operational);
        TriggerCurrentWave();
    }

    /// <summary>
    /// The returned ranges are slices of the animation queue, cut by reading its pending count
    /// between the steps. If it holds 4 at first, 7 after the start reactions and 15 after the
    /// actions, the first range is 4 to 7 and the last one begins at 15.
    /// </summary>
    public EnemyGridTurn EnemyTurn(IReadWriteBattleTeam rivals)
    {
        EnsureOperational();
        ThrowIfInvalid();
        rivals.ThrowIfNull(nameof(rivals));
        if (rivals.AllDead()) throw new ArgumentException("Battle team is dead");

        _persistentTargetingWeights.Reset();
        var countBefore = Queue.PendingAnimationsCount;
        Queue.EnqueueEnemyTurn();
        TriggerTurnPhase(TriggerId.EnemyTurnStarted);
        // If the start reactions finished the wave, nobody acts in this turn: a new wave that came
        // in waits for the next one, while the end reactions still fire.
        if (TryClearCurrentWave())
        {
            TriggerTurnPhase(TriggerId.EnemyTurnEnded);
            TryClearCurrentWave();
            return new EnemyGridTurn(new PartialQueueRange(countBefore, Queue.PendingAnimationsCount));
        }

        var turnStarts = new PartialQueueRange(countBefore, Queue.PendingAnimationsCount);
        var execution = ExecuteTurn(rivals);
        TurnCountAtCurrentWave++;

        var countAtEnd = Queue.PendingAnimationsCount;
        TriggerTurnPhase(TriggerId.EnemyTurnEnded);
        TryClearCurrentWave();
        return new EnemyGridTurn(turnStarts, execution, new PartialQueueRange(countAtEnd, Queue.PendingAnimationsCount));
    }

    public PartialQueueRange OnUpdateTempEffects(TemporaryEffectsUpdatePhase phase)
    {
        var countBefore = Queue.PendingAnimationsCount;
        // Walks the copy, because an effect can remove enemies and changing a list during its own
        // foreach would throw. An enemy that died or left in the meantime is skipped.
        foreach (var enemy in NotePresent())
        {
            if (enemy.IsAlive && IsOnBoard(enemy)) AbilitySystem.UpdateTmpEffects(enemy, phase);
        }
        TryClearCurrentWave();
        return new PartialQueueRange(countBefore, Queue.PendingAnimationsCount);
    }

    /// <summary>
    /// A wave ends with the last of its objectives; whoever else is left goes with them. The next wave enters at once, and
    /// after the last one the board halts. An enraged battle has no end of this kind.
    /// </summary>
    public bool TryClearCurrentWave()
    {
        // True means that the wave is over, also when the next one already stands on the board, so
        // callers must not go on with the old enemies. A halted board answers true and changes
        // nothing.
        if (Halted) return true;
        ReapCorpses();
        if (HasObjectiveAlive) return false;
        // BuildWave refuses a box grid that still holds boxes, so the survivors must go before the
        // next wave is built.
        RemoveAllEnemies();
        if (IsEnragedBattle) return false;

        if (NeedToSpawnNewWave)
            StartNextWave();
        else
            _operationState.SwitchState(EnemyGridOperationOrderState.Halted);
        return true;
    }

    /// <summary>Abilities sweep the board after every reaction, also after those to the end of the last wave.</summary>
    public IReadOnlyList<EntityRemovedReceipt> ReapCorpses()
    {
        if (Halted) return Nobody;
        EnsureOperational();
        List<EntityRemovedReceipt>? receipts = null;
        // Backwards, so that removing index i leaves the lower indices, still to be checked,
        // unmoved. The receipts therefore come out last enemy first, and their list is made only
        // once there is a corpse.
        for (var i = _battleModels.Count - 1; i >= 0; i--)
        {
            if (!_battleModels[i].IsAlive) (receipts ??= []).Add(RemoveEnemy(i));
        }
        return receipts ?? Nobody;
    }

    public void RemoveAllEnemies()
    {
        EnsureOperational();
        if (_battleModels.Count == 0) return;
        var receipts = new List<EntityRemovedReceipt>(_battleModels.Count);
        for (var i = _battleModels.Count - 1; i >= 0; i--)
            receipts.Add(RemoveEnemy(i));
        Queue.Enqueue(receipts, autoKilled: true);
    }

    public SummonEnemyResult SummonEnemy(EnemyInstanceDefinition enemyInstance)
    {
        EnsureOperational();
        // The builder places the box before it returns the model and throws if the place is taken,
        // so a failed summon adds no model. Adding the new one at the end keeps models and boxes
        // in step.
        var enemy = _enrageModel is null
            ? _enemyGridBuilder.SpawnEnemy(_boundingBoxGrid, enemyInstance, isSummoned: true)
            : _enemyGridBuilder.SpawnEnemyInEnragingBattle(_boundingBoxGrid, enemyInstance, _enrageModel);
        _battleModels.Add(enemy);
        enemy.RegisterAbilities(AbilitySystem, _persistentTargetingWeights);
        _onWaveUpdatedCallback?.Invoke();
        return new SummonEnemyResult(enemy, enemy.CopyState());
    }

    public bool AnyWaveEnemyHasTag(string? tag) =>
        _battleModels.Exists(enemy => enemy.Tags.Contains(tag, StringComparer.OrdinalIgnoreCase));

    public int EnemyIndexFromId(string enemyId)
    {
        for (var i = 0; i < _battleModels.Count; i++)
        {
            if (_battleModels[i].LocalId == enemyId) return i;
        }
        throw new ArgumentException($"Enemy with id {enemyId} could not be found on the EnemyGrid!");
    }

    /// <summary>
    /// An empty board passes as long as a further wave remains. Corpses must have been reaped
    /// before, since one dead enemy is enough to throw.
    /// </summary>
    public void ThrowIfInvalid()
    {
        if (_battleModels.Count == 0 && CurrentWaveIndex >= TotalWaves - 1)
            throw new InvalidOperationException("Enemy board is empty and has no futher waves");
        foreach (var enemy in _battleModels)
        {
            if (!enemy.IsAlive) throw new InvalidOperationException($"Enemy {enemy.LocalId} is dead.");
        }
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull(nameof(_readWriteAbilitySystem));
    }

    public IEmitsRecords GetAnalyticsView() => _enemyGridAnalytics ??= new EnemyGridAnalytics(this);

    public void DeleteAnalyticsView()
    {
        foreach (var enemy in _battleModels)
            enemy.DeleteAnalyticsView();
        _enemyGridAnalytics?.SetExpired();
        _enemyGridAnalytics = null;
    }

    IReadWriteAbilitySystem AbilitySystem
    {
        get
        {
            _readWriteAbilitySystem.ThrowInvalidOperationIfNull(nameof(_readWriteAbilitySystem));
            return _readWriteAbilitySystem;
        }
    }

    IAbilityAnimationQueue Queue => AbilitySystem.AnimationQueue;

    void EnsureOperational() => _operationState.EnsureState(EnemyGridOperationOrderState.Operational);

    void RegisterAbilities()
    {
        foreach (var enemy in _battleModels)
            enemy.RegisterAbilities(AbilitySystem, _persistentTargetingWeights);
    }

    void StartNextWave()
    {
        // The order matters: the builder needs the new index, and abilities must be registered
        // before the trigger so that the new enemies can react to the start of their own wave.
        CurrentWaveIndex++;
        TurnCountAtCurrentWave = 0;
        _battleModels = _enemyGridBuilder.BuildWave(_boundingBoxGrid, CurrentWaveIndex);
        RegisterAbilities();
        TriggerCurrentWave();
        // Reactions to the start can kill the whole wave at once. This call then moves on to the
        // one after it, through this same method, until a wave keeps a living objective or the
        // board halts.
        TryClearCurrentWave();
    }

    void TriggerCurrentWave()
    {
        ThrowIfInvalid();
        // Taken before the reactions run, so the queue gets the wave as it entered and not as they
        // left it. The ordered dictionary keeps the enemies in board order.
        var states = new OrderedDictionary<EnemyBattleModel, EnemyBattleModelState>(_battleModels.Count);
        foreach (var enemy in _battleModels)
            states.Add(enemy, enemy.CopyState());
        Queue.Enqueue(CurrentWaveIndex, states);

        AbilitySystem.TriggerReaction(
            TriggerId.EnemyWaveStarted,
            AbilitySystem.HasListeners(TriggerId.EnemyWaveStarted) ? ShowWave() : null,
            null);
        EnsureOperational();
        _onWaveUpdatedCallback?.Invoke();
    }

    ExpressionEvaluator ShowWave() => new ExpressionEvaluator()
        .SetVariable("WaveNumber", CurrentWaveIndex)
        .SetVariable("IsBossWave", CurrentWaveIsBossWave)
        .SetMethod(AnyWaveEnemyHasTagName, tag => AnyWaveEnemyHasTag((string?)tag));

    void TriggerTurnPhase(TriggerId phase)
    {
        var evaluator = AbilitySystem.HasListeners(phase)
            ? AbilityVariables.CreateTurnPhaseExpressionEvaluator(
                AnyWaveEnemyHasFullMana, AbilitySystem.CreateEvaluator(phase))
            : null;
        AbilitySystem.TriggerReaction(phase, evaluator, null);
    }

    /// <summary>All enemies that mean to use their activated ability act first. Whoever is summoned now waits a turn.</summary>
    EnemyGridTurnExecution ExecuteTurn(IReadWriteBattleTeam rivals)
    {
        // Taken after the start reactions, so an enemy they summoned does act in this turn; one
        // summoned from here on is not in the list. Both passes share the list and one acting
        // order, which the second continues.
        var waiting = NotePresent();
        var actingOrder = 0;
        var abilities = ExecuteAbilityTurns(waiting, rivals, ref actingOrder);
        var turns = ExecuteRegularTurns(waiting, rivals, ref actingOrder);
        var rivalsUpdate = rivals.OnUpdateTempEffects(TemporaryEffectsUpdatePhase.UpdateAfterRivalsPhase);
        var ownUpdate = OnUpdateTempEffects(TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase);
        return new EnemyGridTurnExecution(
            abilities, turns, new PartialQueueRange(rivalsUpdate.QueueSizeBeforeStart, ownUpdate.QueueSizeAfterEnd));
    }

    /// <summary>Leaves those waiting that have not acted.</summary>
    List<PartialQueueRange>? ExecuteAbilityTurns(
        List<EnemyBattleModel> waiting, IReadWriteBattleTeam rivals, ref int actingOrder)
    {
        List<PartialQueueRange>? ranges = null;
        // The index moves on only past an enemy that is kept, since RemoveAt brings the next one
        // to the same place. With A regular, B using its ability and C dead, A stays, B is taken
        // out and acts as number 0, C is taken out without acting, and A acts as number 1 in the
        // regular pass.
        for (var i = 0; i < waiting.Count && !rivals.AllDead();)
        {
            var enemy = waiting[i];
            var canAct = enemy.IsAlive && IsOnBoard(enemy);
            if (canAct && !enemy.IntendsToUseAbility)
            {
                i++;
                continue;
            }
            waiting.RemoveAt(i);
            if (canAct) (ranges ??= []).Add(enemy.ResolveAbilityTurn(actingOrder++));
        }
        return ranges;
    }

    List<PartialQueueRange>? ExecuteRegularTurns(
        List<EnemyBattleModel> waiting, IReadWriteBattleTeam rivals, ref int actingOrder)
    {
        List<PartialQueueRange>? ranges = null;
        foreach (var enemy in waiting)
        {
            if (rivals.AllDead()) break;
            if (!enemy.IsAlive || !IsOnBoard(enemy)) continue;
            if (enemy.IntendsToUseAbility)
            {
                throw new InvalidOperationException(
                    "Cannot execute regular turns for enemies that intend to use their abilities.");
            }
            // The number is used up even if the enemy adds no animation; such an empty range is
            // left out of the result.
            var range = enemy.ResolveRegularTurn(actingOrder++);
            if (range.Length > 0) (ranges ??= []).Add(range);
        }
        return ranges;
    }

    /// <summary>Who is there as a phase begins, in which enemies come and go.</summary>
    List<EnemyBattleModel> NotePresent()
    {
        _present.Clear();
        _present.AddRange(_battleModels);
        return _present;
    }

    /// <summary>Reactions can take an enemy off the board before its turn comes.</summary>
    bool IsOnBoard(EnemyBattleModel enemy)
    {
        foreach (var other in _battleModels)
        {
            if (ReferenceEquals(other, enemy)) return true;
        }
        return false;
    }

    EntityRemovedReceipt RemoveEnemy(int index)
    {
        // Callback, unregistering and analytics come while the enemy is still in the list. Both
        // removals must use the same index, or the enemies behind it would be paired with the
        // wrong boxes.
        var enemy = _battleModels[index];
        _onEnemyDeadCallback?.Invoke(enemy.LocalId, enemy.MaxHealth);
        enemy.UnregisterEntityAbilities();
        enemy.DeleteAnalyticsView();
        _battleModels.RemoveAt(index);
        _boundingBoxGrid.RemoveAt(index);
        return new EntityRemovedReceipt(enemy.LocalId);
    }
}
