namespace Corvel.Model.Battle;

/// <summary>Which operation the referee of a battle takes next.</summary>
public enum TurnOperationOrderState
{
    Created = 0,
    WaitingToStart = 1,

    /// <summary>The player may swap gems or use a character's ability.</summary>
    WaitingForAction = 10,
    WaitingForNextCascadeIteration = 11,
    WaitingForCascadeEnd = 12,
    WaitingForEnemyTurn = 13,
    WaitingForTurnFinalization = 14,
    BattleEnded = 100,
}
