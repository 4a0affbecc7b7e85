namespace Corvel.Model.Battle;

/// <summary>A whole turn, from the swap to the next turn or to the end of the battle.</summary>
public sealed class SwapGemsHistory
{
    public SwapGemsHistory(
        List<BattleCascade> battleCascades,
        PartialQueueRange battleTeamEffectsUpdate,
        EnemyGridTurn enemyTurn,
        FinalizeTurnHistory? finalizeTurnHistory,
        bool battleEnded)
    {
        battleCascades.ThrowIfNullOrEmpty(nameof(battleCascades));
        BattleCascades = battleCascades;
        BattleTeamEffectsUpdate = battleTeamEffectsUpdate;
        EnemyTurn = enemyTurn;
        FinalizeTurnHistory = finalizeTurnHistory;
        BattleEnded = battleEnded;
    }

    public List<BattleCascade> BattleCascades { get; set; }

    /// <summary>Empty when the battle ended during the cascades.</summary>
    public PartialQueueRange BattleTeamEffectsUpdate { get; set; }

    /// <summary>The default value when the enemies did not act.</summary>
    public EnemyGridTurn EnemyTurn { get; set; }

    /// <summary>Null when the battle ended before the next turn.</summary>
    public FinalizeTurnHistory? FinalizeTurnHistory { get; set; }

    public bool BattleEnded { get; set; }
}
