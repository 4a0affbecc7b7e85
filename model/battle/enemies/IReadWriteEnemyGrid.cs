namespace Corvel.Model.Battle.Enemy;

public interface IReadWriteEnemyGrid : IReadOnlyEnemyGrid
{
    /// <summary>The last wave is cleared; the board no longer changes.</summary>
    bool Halted { get; }

    void StartFirstWave();

    /// <summary>Takes the dead off the board, from the highest index down; nothing on a halted board.</summary>
    IReadOnlyList<EntityRemovedReceipt> ReapCorpses();

    /// <summary>True when the current wave needs no further enemy turn.</summary>
    bool TryClearCurrentWave();

    void RemoveAllEnemies();

    SummonEnemyResult SummonEnemy(EnemyInstanceDefinition enemyInstance);

    EnemyGridTurn EnemyTurn(IReadWriteBattleTeam rivals);

    bool AnyWaveEnemyHasFullMana { get; }

    PartialQueueRange OnUpdateTempEffects(TemporaryEffectsUpdatePhase phase);
}
