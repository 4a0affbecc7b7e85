namespace Corvel.Model.Battle.Entity;

/// <summary>An enemy whose stats grow with the level of the health pool that it shares.</summary>
public interface IEnragingBattleEntity
{
    string LocalId { get; }

    int EnrageLevel { get; }

    int StatsLevel { get; }

    IReadOnlyCollection<FixedPoint> HealthsAtAnyLevel { get; }

    IReadOnlyCollection<FixedPoint> AttacksAtAnyLevel { get; }

    FixedPoint GetHealthAtBattleLevel { get; }

    FixedPoint GetAttackAtBattleLevel { get; }

    void CalculateStatsForAllLevels(IEnemyProvider enemyProvider, FixedPoint enragingHealthMultiplier);

    void UpdateStatsToEnrageLevel(int newLevel);
}
