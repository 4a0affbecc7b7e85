namespace Corvel.Model.Battle.Enemy;

/// <summary>The enemy board: first the wave in its own order, then whoever was summoned.</summary>
public interface IReadOnlyEnemyGrid : IModelSource<EnemyBattleModel>, IValidData
{
    int CurrentWaveIndex { get; }

    int TotalWaves { get; }

    int TurnCountAtCurrentWave { get; }

    bool CurrentWaveIsBossWave { get; }

    /// <summary>A copy of every enemy's state.</summary>
    EnemyGridState CurrentState { get; }

    bool HasObjectiveAlive { get; }

    IReadOnlyBoundingBoxGrid BoundingBoxGrid { get; }

    IEnemyVisualGrid VisualBoundingBoxGrid { get; }

    int EnemyIndexFromId(string enemyId);
}
