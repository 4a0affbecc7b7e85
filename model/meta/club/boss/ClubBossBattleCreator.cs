namespace Corvel.Model.Club;

/// <summary>The boss alone, in the middle of the field, as hurt as the club's last fight has left it.</summary>
public sealed class ClubBossBattleCreator : IBossBattleCreator
{
    const string LevelId = "ClubBoss";
    const int Row = 3;
    const int Level = 1;
    const Rarity BossRarity = Rarity.Good;

    public EnemyGridState GetGridState(EnemyDefinition bossEnemyDefinition, long currentHealthAmount)
    {
        currentHealthAmount.ThrowIfNegative(nameof(currentHealthAmount));
        return new EnemyGridState(waveNumber: 0,
        [
            new EnemyBattleModelState(
                LocalIds.New(bossEnemyDefinition.Id),
                currentHealthAmount,
                currentMana: 0,
                bossEnemyDefinition.ActionTimer,
                bossEnemyDefinition.Id,
                Row,
                GetColumn(bossEnemyDefinition),
                Level,
                BossRarity,
                isObjective: true,
                isSummoned: false),
        ]);
    }

    /// <summary>Nothing: the club pays when the boss's day is over.</summary>
    public string GetBattleRewards() => "";

    public BattleLevelDefinition GetLevelDefinition(EnemyDefinition bossEnemyDefinition)
    {
        bossEnemyDefinition.ThrowIfNull(nameof(bossEnemyDefinition));
        if (string.IsNullOrEmpty(bossEnemyDefinition.Id))
            throw new ArgumentException("bossDefinitionId cannot be null", nameof(bossEnemyDefinition));
        var boss = new EnemyLayoutDefinition(
            bossEnemyDefinition.Id, Row, GetColumn(bossEnemyDefinition), Level, BossRarity, objective: true, initialAttackTimer: 0, levelOffset: 0);
        return new BattleLevelDefinition(
            LevelId, BattleLevelDefinition.DefaultRows, BattleLevelDefinition.DefaultColumns, isEnragingBattle: false, [new EnemyWaveDefinition([boss])]);
    }

    static int GetColumn(EnemyDefinition boss) => (BattleLevelDefinition.DefaultColumns - boss.Width) / 2;
}
