/*
 * Assembles a battle from its config and gives access to the parts. Init must come first: it
 * validates the config, builds and connects the parts, and then creates the summary from the
 * finished enemy grid. From there on the turn operation order holds the end result, while the
 * enemy grid reports new waves and deaths through callbacks that update the summary. A config
 * without a timer can be given one afterwards by InitializeBattleTimer.
 */
namespace Corvel.Model.Battle;

using Orlend.Sdk.ModelFramework;

/// <summary>
/// The running battle: builds the board, both sides, their abilities and the referee, and lets commands and the screen
/// reach them. Nothing of it is saved; what a later attempt goes on from stays with the current mission.
/// </summary>
public sealed class BattleModel : Model, IAnalyzable, IReadWriteBattleModel
{
    /// <summary>Each column of gems faces two columns of enemies.</summary>
    const int EnemyColumnsPerGemColumn = 2;

    /// <summary>
    /// Init fills these fields; before that the properties return null or throw, despite their
    /// types.
    /// </summary>
    BattleSummary _battleSummary = null!;
    IBattleConfig _battleConfig = null!;
    GemGrid _gemGrid = null!;
    BattleTeam _battleTeam = null!;
    EnemyGrid _enemyGrid = null!;
    AbilitySystem _abilitySystem = null!;
    TurnOperationOrder _turnOperationOrder = null!;
    EnvironmentAbilities _environmentAbilities = null!;
    BattleModelAnalytics? _battleAnalytics;
    BattleEndTest _battleEndTest = null!;
    /// <summary>
    /// Stays null where the level has no enrage model or one of another class.
    /// </summary>
    EnrageModel? _enrageModelAnalyzable;

    public string MissionId => _battleConfig.BattleLevelInstance.MissionId;

    public int? Difficulty => _battleConfig.BattleLevelInstance.Difficulty;

    public long RandomModelState => _battleConfig.RandomModel.State;

    public IAbilityTargetableGemGrid GemGrid => _gemGrid;

    public IReadWriteBattleTeam BattleTeam => _battleTeam;

    public IReadOnlyEnemyGrid EnemyGrid => _enemyGrid;

    public AbilitySystem AbilitySystem => _abilitySystem;

    public IReadOnlyAbilityRegistry AbilityRegistry => _abilitySystem.AbilityRegistry;

    public IReadOnlyEnvironmentAbilities EnvironmentAbilities => _environmentAbilities;

    public IReadWriteTurnOperationOrder TurnOperationOrder => _turnOperationOrder;

    public IReadOnlyTimer? BattleTimer => _battleConfig.BattleTimer;

    public EndResult? EndResult => _turnOperationOrder.EndResult;

    public bool HasBattleEnded => _turnOperationOrder.HasBattleEnded;

    public IAnalyzable? EnrageModelAnalyzable => _enrageModelAnalyzable;

    public IBattleSummary BattleSummary
    {
        get
        {
            // Reading the property refreshes the enemy figures first. The object returned is the
            // same each time, so a summary fetched earlier changes along with it.
            OnWaveUpdated();
            return _battleSummary;
        }
    }

    public BattleModel Init(IBattleConfig battleConfig)
    {
        _battleConfig = battleConfig;
        // Comes before the managers are built, so that an incomplete config fails with the name of
        // the missing part and not somewhere inside a constructor.
        _battleConfig.ThrowIfInvalid();
        CreateManagers();
        // Needs the enemy grid and so follows CreateManagers. Up to here _battleSummary is null,
        // which means that the grid's callbacks must not fire while the parts are being built and
        // attached.
        _battleSummary = new BattleSummary(
            battleConfig.BattleLevelInstance.EnemyWaves, battleConfig.EnemyGridState, _enemyGrid.CurrentState);
        return this;
    }

    public void InitializeBattleTimer(IReadOnlyTimer newTimer)
    {
        // A timer that came with the config counts as the one allowed, so this throws then too.
        if (_battleConfig.BattleTimer is not null)
            throw new InvalidOperationException("BattleTimer can only be initialized once");
        _battleConfig.SetTimer(newTimer);
        // The end test received its timer at construction and would not notice the new one in the
        // config.
        _battleEndTest.SetTimer(newTimer);
    }

    public void ThrowIfInvalid()
    {
        // Catches a model on which Init was not run, before the config is touched.
        _turnOperationOrder.ThrowIfNull(nameof(_turnOperationOrder));
        _battleConfig.ThrowIfInvalid();
        _turnOperationOrder.ThrowIfInvalid();
    }

    /// <summary>
    /// The view is made on first request and kept until DeleteAnalyticsView; a request after that
    /// makes a new one.
    /// </summary>
    public IEmitsRecords GetAnalyticsView() => _battleAnalytics ??= new BattleModelAnalytics(this);

    /// <summary>A battle may also go that was never finished.</summary>
    public void DeleteAnalyticsView()
    {
        // Each part is reached with ?. because the model may be dropped before Init has created
        // it.
        _enemyGrid?.DeleteAnalyticsView();
        _battleTeam?.DeleteAnalyticsView();
        // Expires the view before letting go of it, since others may still hold the reference.
        _battleAnalytics?.SetExpired();
        _battleAnalytics = null;
        _enrageModelAnalyzable?.DeleteAnalyticsView();
    }

    /// <summary>The parts refer to each other in a circle, so they are built first and introduced after.</summary>
    void CreateManagers()
    {
        var level = _battleConfig.BattleLevelInstance;
        // The order follows the constructors: the ability system takes the team, both grids and
        // the turn order, and the end test takes the enemy grid and the team.
        _gemGrid = new GemGrid(_battleConfig);
        _battleTeam = new BattleTeam(_battleConfig);
        _turnOperationOrder = new TurnOperationOrder();
        var enemyGridBuilder = new EnemyGridBuilder(
            level,
            _battleConfig.CombatMultiplierProvider,
            _battleConfig.EnemyAttackDamageFilters,
            _battleConfig.EnemyProvider,
            _battleConfig.ConfigProvider,
            _battleConfig.EnemyGridState,
            _battleConfig.Analytics);
        // The callbacks read _enemyGrid, which is assigned only once this constructor has
        // returned, so the constructor must not call them.
        _enemyGrid = new EnemyGrid(enemyGridBuilder, level.EnrageModel, OnWaveUpdated, OnEnemyDead);
        _abilitySystem = new AbilitySystem(_battleTeam, _enemyGrid, _gemGrid, _turnOperationOrder, _battleConfig);
        _environmentAbilities = new EnvironmentAbilities(_battleConfig);
        // Receives whatever timer the config has at this moment, possibly null.
        _battleEndTest = new BattleEndTest(
            _enemyGrid, _battleTeam, _battleConfig.BattleTimer, _battleConfig.BattleTurnLimit);

        // From here on every part exists, so references to the ability system can be handed back
        // to the parts it was built from.
        _turnOperationOrder.AttachDependencies(
            _battleConfig, _gemGrid, _enemyGrid, _battleTeam, _abilitySystem, _battleEndTest);
        _gemGrid.AttachDependencies(_abilitySystem);
        _battleTeam.AttachAbilities(_abilitySystem);
        _enemyGrid.AttachDependencies(_abilitySystem);
        _environmentAbilities.AttachAbilitySystem(_abilitySystem);
        ThrowIfBoardsDoNotFit();
        _enrageModelAnalyzable = level.EnrageModel as EnrageModel;
    }

    /// <summary>
    /// Enemies stand on a grid twice as fine as the gems: 7 columns of gems require 14 of enemies.
    /// Any other width throws, so a level with mismatched boards fails in Init.
    /// </summary>
    void ThrowIfBoardsDoNotFit()
    {
        var enemyColumns = _enemyGrid.BoundingBoxGrid.Columns;
        var gemColumns = _gemGrid.Grid.Columns;
        if (enemyColumns != gemColumns * EnemyColumnsPerGemColumn)
        {
            throw new ArgumentException(
                $"Enemy board columns don't satisfy the equation {enemyColumns} == {EnemyColumnsPerGemColumn} * {gemColumns}",
                "Columns");
        }
    }

    /// <summary>
    /// Serves both as the grid's callback and as the refresh before BattleSummary is read, and
    /// rebuilds from the current state rather than adding to it.
    /// </summary>
    void OnWaveUpdated() => _battleSummary.UpdateEnemySummaries(
        _battleConfig.BattleLevelInstance.EnemyWaves, _battleConfig.EnemyGridState, _enemyGrid.CurrentState);

    void OnEnemyDead(string deadEnemyLocalId, FixedPoint deadEnemyMaxHp) =>
        _battleSummary.UpdateEnemyDeadSummary(_battleConfig.EnemyGridState, deadEnemyLocalId, deadEnemyMaxHp);
}
