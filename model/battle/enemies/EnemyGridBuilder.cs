/*
 * Turns the waves of a level into enemy models and places a box for each in the grid that goes
 * along with the call. InitializeGrid creates that grid and picks one of three ways to fill it: a
 * fresh wave, an enraged wave or a saved one. Later waves come through BuildWave and summons
 * through the spawn methods. These ways all lead to PlaceEnemyBox, which throws when the place is
 * taken. Models are returned in the order in which their boxes were placed, and EnemyGrid relies
 * on that to remove both by one index.
 */
namespace Corvel.Model.Battle.Enemy;

public sealed class EnemyGridBuilder : IEnemyGridBuilder
{
    const string BossTag = "boss";

    readonly BattleLevelInstance _battleLevel;
    /// <summary>
    /// Worked out once in the constructor, one entry per wave; a single enemy with the boss tag
    /// makes the whole wave a boss wave, and null tags count as none.
    /// </summary>
    readonly bool[] _areBossWaves;
    readonly EnemyGridState? _initialState;
    readonly ICombatMultiplierProvider _combatMultiplierProvider;
    readonly IEnemyProvider _enemyProvider;
    readonly IConfigProvider _configProvider;

    /// <param name="initialGridState">The board to go on with; null for a fresh one.</param>
    public EnemyGridBuilder(
        BattleLevelInstance battleLevel,
        ICombatMultiplierProvider combatMultiplierProvider,
        IDamageFilterCollection enemyDirectAttackFilters,
        IEnemyProvider enemyProvider,
        IConfigProvider configProvider,
        EnemyGridState? initialGridState,
        IAnalyticsManager? analytics)
    {
        battleLevel.ThrowIfNull(nameof(battleLevel));
        battleLevel.ThrowIfInvalid();
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        enemyDirectAttackFilters.ThrowIfNull(nameof(enemyDirectAttackFilters));
        enemyProvider.ThrowIfNull(nameof(enemyProvider));
        configProvider.ThrowIfNull(nameof(configProvider));
        initialGridState?.ThrowIfInvalid();
        _battleLevel = battleLevel;
        _areBossWaves = [.. battleLevel.EnemyWaves.Select(wave => wave.Any(enemy => enemy.Tags?.Contains(BossTag) ?? false))];
        _combatMultiplierProvider = combatMultiplierProvider;
        EnemyDirectAttackFilters = enemyDirectAttackFilters;
        _enemyProvider = enemyProvider;
        _configProvider = configProvider;
        _initialState = initialGridState;
        AnalyticsManager = analytics;
    }

    public IAnalyticsManager? AnalyticsManager { get; }

    public IDamageFilterCollection EnemyDirectAttackFilters { get; }

    public int TotalWaves => _battleLevel.EnemyWaves.Count;

    /// <summary>
    /// Counts what the level defines, so summoned enemies are not in it.
    /// </summary>
    public int TotalEnemies => _battleLevel.EnemyWaves.Sum(wave => wave.Count);

    public bool IsBossWave(int waveIndex) => _areBossWaves[waveIndex];

    public List<EnemyBattleModel> InitializeGrid(
        out EnemyBoundingBoxGrid boxGrid, out int waveIndex, IEnrageModel? enrageModel)
    {
        boxGrid = new EnemyBoundingBoxGrid(_battleLevel.Rows, _battleLevel.Columns);
        waveIndex = _initialState?.WaveNumber ?? 0;
        // Comes before any look at the saved enemies: an enraged battle starts its wave anew, and
        // even a saved state without enemies is refused.
        if (enrageModel is not null)
        {
            return _initialState is null
                ? BuildEnragingWave(boxGrid, waveIndex, enrageModel)
                : throw new InvalidOperationException("Initializing EnemyGrid from state is not allowed in Enraging Battles.");
        }
        // A saved state with wave 2 and no enemies builds wave 2 from the level; with enemies in
        // it, the saved ones are restored instead.
        return _initialState is { ModelInfo.Count: > 0 } state ? RestoreWave(boxGrid, state) : BuildWave(boxGrid, waveIndex);
    }

    public List<EnemyBattleModel> BuildWave(EnemyBoundingBoxGrid boxGrid, int waveIndex) =>
        BuildWave(boxGrid, waveIndex, enemy => SpawnEnemy(boxGrid, enemy, isSummoned: false));

    public List<EnemyBattleModel> BuildEnragingWave(EnemyBoundingBoxGrid boxGrid, int waveIndex, IEnrageModel enrageModel)
    {
        enrageModel.ThrowIfNull(nameof(enrageModel));
        var healthFactor = _configProvider.GetConfig<FixedPoint>("K3V.EnrageBattles.EnragingEnemyHealthMultiplier");
        var enemies = BuildWave(
            boxGrid, waveIndex, enemy => SpawnEnragingEnemy(boxGrid, enemy, enrageModel, healthFactor));
        // Has to wait until the whole wave is spawned, since each spawn links one more enemy to
        // the shared model.
        enrageModel.CalculateHealths();
        return enemies;
    }

    /// <summary>
    /// The box is placed while the constructor's arguments are evaluated, so a taken place throws
    /// before a model exists or is registered.
    /// </summary>
    public EnemyBattleModel SpawnEnemy(EnemyBoundingBoxGrid boxGrid, EnemyInstanceDefinition enemyInstance, bool isSummoned) =>
        Introduce(boxGrid, new EnemyBattleModel(
            enemyInstance, PlaceEnemyBox(boxGrid, enemyInstance), _combatMultiplierProvider, isSummoned));

    public EnemyBattleModel SpawnEnragingEnemy(
        EnemyBoundingBoxGrid boxGrid,
        EnemyInstanceDefinition enemyInstance,
        IEnrageModel enrageModel,
        FixedPoint enragingHealthFactor)
    {
        enragingHealthFactor.ThrowIfNotPositive("healthMultiplier");
        var enemy = new EnragingEnemyBattleModel(
            enrageModel, enemyInstance, PlaceEnemyBox(boxGrid, enemyInstance), _combatMultiplierProvider, isSummoned: false);
        // Here the place is freed on defeat, while enemies that go through Introduce free it when
        // killed. This does not replace the removal: EnemyGrid still takes the box out by its
        // index when the enemy leaves.
        enemy.OnEnemyDefeated += defeated => boxGrid.InvalidateBoundingBox(defeated.BoundingBox);
        enrageModel.LinkEnragingEnemy(enemy);
        enemy.CalculateStatsForAllLevels(_enemyProvider, enragingHealthFactor);
        AnalyticsManager?.RegisterAnalyzable(enemy, null);
        return enemy;
    }

    public EnemyBattleModel SpawnEnemyInEnragingBattle(
        EnemyBoundingBoxGrid boxGrid, EnemyInstanceDefinition enemyInstance, IEnrageModel enrageModel)
    {
        // With the setting off, the summon is an ordinary enemy without a tie to the enrage model;
        // with it on, the model is handed to it.
        if (!_configProvider.GetConfig<bool>("K3V.EnrageBattles.AllowSummonsToAddEnragingDamage"))
            return SpawnEnemy(boxGrid, enemyInstance, isSummoned: true);
        enrageModel.ThrowIfNull(nameof(enrageModel));
        return Introduce(boxGrid, new EnrageBattleSummonEnemyBattleModel(
            enemyInstance, PlaceEnemyBox(boxGrid, enemyInstance), _combatMultiplierProvider, enrageModel));
    }

    List<EnemyBattleModel> BuildWave(
        EnemyBoundingBoxGrid boxGrid, int waveIndex, Func<EnemyInstanceDefinition, EnemyBattleModel> spawn)
    {
        _battleLevel.EnemyWaves.ThrowIfOutOfBounds(waveIndex);
        // The boxes of the new wave must start at index 0 to match the new model list, so
        // leftovers of the last one are refused.
        if (boxGrid.BoundingBoxes.Count > 0)
        {
            throw new ArgumentException(
                $"Provided geometry grid has {boxGrid.BoundingBoxes.Count} elements in it. Expected empty.");
        }
        return [.. _battleLevel.EnemyWaves[waveIndex].Select(spawn)];
    }

    /// <summary>A restored enemy keeps its place when it dies, until it leaves the board.</summary>
    List<EnemyBattleModel> RestoreWave(EnemyBoundingBoxGrid boxGrid, EnemyGridState gridState)
    {
        _battleLevel.EnemyWaves.ThrowIfOutOfBounds(gridState.WaveNumber);
        var enemies = new List<EnemyBattleModel>();
        foreach (var state in gridState.ModelInfo)
        {
            // A summoned enemy is in no wave of the level, so its instance is made from the saved
            // values; any other must be found in the wave.
            var instance = state.IsSummoned ? RestoreSummoned(state) : FindInWave(gridState.WaveNumber, state);
            var enemy = new EnemyBattleModel(instance, PlaceEnemyBox(boxGrid, instance), _combatMultiplierProvider, state);
            AnalyticsManager?.RegisterAnalyzable(enemy, null);
            enemies.Add(enemy);
        }
        return enemies;
    }

    EnemyInstanceDefinition RestoreSummoned(EnemyBattleModelState state) => SummonEnemyHelper.CreateInstance(
        _enemyProvider.GetDefinition(state.DefinitionId),
        new GridIndex(state.EntityDefinitionRow, state.EntityDefinitionColumn),
        state.Level,
        state.Rarity,
        state.IsObjective,
        state.CurrentActionTimer,
        _enemyProvider);

    /// <summary>
    /// Position counts as well as definition, since enemies of one wave can share a definition.
    /// EnemyGridState.Fits compares the same three values, so the two must change together.
    /// </summary>
    EnemyInstanceDefinition FindInWave(int waveIndex, EnemyBattleModelState state)
    {
        foreach (var enemy in _battleLevel.EnemyWaves[waveIndex])
        {
            if (enemy.DefinitionId == state.DefinitionId && enemy.RowPosition == state.EntityDefinitionRow
                && enemy.ColumnPosition == state.EntityDefinitionColumn)
            {
                return enemy;
            }
        }
        throw new InvalidOperationException(
            $"There's no enemy definition associated to the enemy battle model state {state.DefinitionId}");
    }

    /// <summary>Every enemy is hit in one row only, however tall it is.</summary>
    static BoundingBox PlaceEnemyBox(EnemyBoundingBoxGrid boxGrid, EnemyInstanceDefinition enemyInstance)
    {
        // An enemy of width 3 at row 2, column 1 takes columns 1 to 3 of row 2.
        var box = new BoundingBox(enemyInstance.RowPosition, enemyInstance.ColumnPosition, 1, enemyInstance.Width);
        return boxGrid.TryPlaceBox(box)
            ? box
            : throw new ArgumentException(
                $"Enemy {enemyInstance.DefinitionId} bounding box {box} intersects with other enemy boxes.");
    }

    /// <summary>Lets the enemy free its place when it dies.</summary>
    EnemyBattleModel Introduce(EnemyBoundingBoxGrid boxGrid, EnemyBattleModel enemy)
    {
        enemy.OnEnemyKilled += killed => boxGrid.InvalidateBoundingBox(killed.BoundingBox);
        AnalyticsManager?.RegisterAnalyzable(enemy, null);
        return enemy;
    }
}
