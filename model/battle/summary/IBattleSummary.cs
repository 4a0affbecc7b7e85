namespace Corvel.Model.Battle;

/// <summary>Every enemy of the battle: those on the board, the dead and those still to come.</summary>
public interface IBattleSummary
{
    /// <summary>A new list at each read.</summary>
    List<EnemyBattleModelSummary> EnemySummaries { get; }
}
