namespace Corvel.Model.Battle.Enemy;

/// <summary>Makes the enemies of a battle and puts them into their places.</summary>
public interface IEnemyGridBuilder
{
    int TotalWaves { get; }

    /// <summary>All enemies of all waves.</summary>
    int TotalEnemies { get; }

    IAnalyticsManager? AnalyticsManager { get; }

    IDamageFilterCollection EnemyDirectAttackFilters { get; }

    /// <summary>Makes the board with the first wave, or as it was saved.</summary>
    List<EnemyBattleModel> InitializeGrid(out EnemyBoundingBoxGrid boxGrid, out int waveIndex, IEnrageModel? enrageModel);

    List<EnemyBattleModel> BuildWave(EnemyBoundingBoxGrid boxGrid, int waveIndex);

    List<EnemyBattleModel> BuildEnragingWave(EnemyBoundingBoxGrid boxGrid, int waveIndex, IEnrageModel enrageModel);

    EnemyBattleModel SpawnEnemy(EnemyBoundingBoxGrid boxGrid, EnemyInstanceDefinition enemyInstance, bool isSummoned);

    EnemyBattleModel SpawnEnragingEnemy(
        EnemyBoundingBoxGrid boxGrid,
        EnemyInstanceDefinition enemyInstance,
        IEnrageModel enrageModel,
        FixedPoint enragingHealthFactor);

    /// <summary>Makes a summoned enemy whose wounds may count for the shared pool.</summary>
    EnemyBattleModel SpawnEnemyInEnragingBattle(
        EnemyBoundingBoxGrid boxGrid, EnemyInstanceDefinition enemyInstance, IEnrageModel enrageModel);

    bool IsBossWave(int waveIndex);
}
