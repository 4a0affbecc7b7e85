/*
 * Holds the enemies of one battle in waves, with the size of the field and the mission. One
 * constructor creates the enemies from a level definition through the enemy provider, the other
 * takes waves that are already made; both finish with ThrowIfInvalid. The optional enrage model
 * decides whether the battle is an enraging one, and InitEnragingController hands it the average
 * level of the team.
 */
namespace Corvel.Model.Ged;

/// <summary>A battle level made ready for one battle: every enemy with its stats.</summary>
public sealed class BattleLevelInstance : IValidData
{
    readonly List<IReadOnlyList<EnemyInstanceDefinition>> _enemyWaves;

    public BattleLevelInstance(
        BattleLevelDefinition battleLevel,
        IEnemyProvider enemyProvider,
        string missionId,
        IEnrageModel? enrageModel,
        int? difficulty)
    {
        missionId.ThrowIfNullOrEmpty(nameof(missionId));
        MissionId = missionId;
        Rows = battleLevel.Rows;
        Columns = battleLevel.Columns;
        EnrageModel = enrageModel;
        Difficulty = difficulty;
        // The spread runs the query at once, so each enemy is created a single time and later
        // reads of EnemyWaves see the same objects. It must come before ThrowIfInvalid, which
        // looks through the waves.
        _enemyWaves = [.. battleLevel.EnemyWaveDefinitions.Select(InstantiateWave)];
        ThrowIfInvalid();

        IReadOnlyList<EnemyInstanceDefinition> InstantiateWave(EnemyWaveDefinition wave) =>
            [.. wave.WaveEnemyLayoutDefinitions.Select(layout =>
                new EnemyInstanceDefinition(enemyProvider.GetDefinition(layout.Id), layout, enemyProvider))];
    }

    public BattleLevelInstance(
        IEnumerable<IEnumerable<EnemyInstanceDefinition>> enemyWaves,
        int rows,
        int columns,
        string missionId,
        IEnrageModel? enrageModel)
    {
        // The lists are copied, so later changes to the caller's collections do not reach this
        // level, but the enemy objects themselves are shared. Difficulty stays null on this path.
        _enemyWaves = [.. enemyWaves.Select(wave => wave.ToList())];
        Rows = rows;
        Columns = columns;
        MissionId = missionId;
        EnrageModel = enrageModel;
        ThrowIfInvalid();
    }

    public string MissionId { get; }

    public int Rows { get; }

    public int Columns { get; }

    /// <summary>Present exactly in battles against an enemy that grows with the damage it takes.</summary>
    public IEnrageModel? EnrageModel { get; }

    public int? Difficulty { get; }

    public IReadOnlyList<IReadOnlyList<EnemyInstanceDefinition>> EnemyWaves => _enemyWaves;

    /// <summary>
    /// Follows from the model passed in, not from the flag of the level definition.
    /// </summary>
    public bool IsEnragingBattle => EnrageModel is not null;

    public void InitEnragingController(int battleTeamAverageLevel, IAnalyticsManager? analyticsManager)
    {
        // A battle without an enrage model needs no setup, so callers may call this for any
        // battle.
        if (EnrageModel is null) return;
        EnrageModel.Init(battleTeamAverageLevel);
        if (EnrageModel is IAnalyzable analyzable) analyticsManager?.RegisterAnalyzable(analyzable, null);
    }

    public void ThrowIfInvalid()
    {
        MissionId.ThrowIfNullOrEmpty(nameof(MissionId));
        _enemyWaves.ThrowIfNull(nameof(_enemyWaves));
        for (var i = 0; i < _enemyWaves.Count; i++)
        {
            // An empty wave has no objective either and is refused. The number in the message
            // counts from 0.
            if (!HasObjective(_enemyWaves[i])) throw new ArgumentException($"Wave {i} doesn't have objective enemies.");
        }
        Rows.ThrowIfNotPositive(nameof(Rows));
        Columns.ThrowIfNotPositive(nameof(Columns));
    }

    /// <summary>Every command of a battle checks its level again, so this makes nothing.</summary>
    static bool HasObjective(IReadOnlyList<EnemyInstanceDefinition> wave)
    {
        // Indexing avoids the enumerator that foreach would allocate through the interface.
        for (var i = 0; i < wave.Count; i++)
        {
            if (wave[i].Objective) return true;
        }
        return false;
    }
}
