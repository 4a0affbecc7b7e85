namespace Corvel.Model.Battle;

/// <summary>The referee: each phase of a turn is one operation, and they come in a fixed order.</summary>
public interface IReadWriteTurnOperationOrder
{
    /// <summary>1 for the first turn.</summary>
    int TurnCount { get; }

    int ExecutedCharacterAbilities { get; }

    /// <summary>Gems matched in this battle by colour; a copy.</summary>
    IReadOnlyDictionary<FactionColor, int> TotalMatches { get; }

    /// <summary>Null while the battle goes on.</summary>
    EndResult? EndResult { get; }

    void Flee();

    /// <summary>Ends the battle at once, whatever the board says.</summary>
    void End(EndCondition condition);

    PartialQueueRange StartBattle();

    void RequestEndBattleByTimeout(long currentTime);

    /// <summary>Null when the swap matched nothing and was taken back.</summary>
    BattleCascade? StartTurnSwapGems(GridIndex tileIndex, GridIndex pairTileIndex);

    /// <summary>Null when nothing matches any more.</summary>
    BattleCascade? ContinueTurnNextCascadeIteration();

    PartialQueueRange ContinueTurnCascadesEnd();

    EnemyGridTurn ContinueTurnEnemyTurn();

    FinalizeTurnHistory FinalizeTurn();

    PartialQueueRange ExecuteCharacterAbility(int characterIndex, ManualTargetSelection selectedTargets);
}
