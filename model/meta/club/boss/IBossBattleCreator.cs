namespace Corvel.Model.Club;

/// <summary>Sets up the battlefield for a fight against the boss of a club.</summary>
public interface IBossBattleCreator
{
    EnemyGridState GetGridState(EnemyDefinition bossEnemyDefinition, long currentHealthAmount);

    /// <summary>What a victory brings at once, as an item text.</summary>
    string GetBattleRewards();

    BattleLevelDefinition GetLevelDefinition(EnemyDefinition bossEnemyDefinition);
}
