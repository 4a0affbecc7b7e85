namespace Corvel.Model.Adventure;

/// <summary>Keeps the enemies of lost battles, by the id of the step at which they stand.</summary>
public interface IEnemyGridStateStorage
{
    void SetEnemyGridStateForBattleStep(string stepId, EnemyGridState gridState);

    /// <summary>Null when nobody has lost there.</summary>
    EnemyGridState? FindEnemyGridStateForBattleStep(string stepId);

    void RemoveEnemyGridStateForBattleStep(string stepId);
}
