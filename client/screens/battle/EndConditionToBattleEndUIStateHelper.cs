namespace Corvel.UI;

/// <summary>What the results of a battle look like.</summary>
public enum BattleEndUIState
{
    None = 0,
    Defeat = 1,
    Victory = 2,
    Flee = 3,
    Timeout = 4,
    ClubBossSummary = 5,
}

public static class EndConditionToBattleEndUIStateHelper
{
    /// <summary>Who runs away has lost, except before the boss of a club, where every blow counts.</summary>
    public static BattleEndUIState EndConditionToBattleEndUIState(GameplayMode gameplayMode, EndCondition endCondition) => endCondition switch
    {
        EndCondition.Timeout or EndCondition.TurnLimit => BattleEndUIState.Timeout,
        EndCondition.Defeat or EndCondition.Victory or EndCondition.Flee when gameplayMode == GameplayMode.ClubBoss => BattleEndUIState.ClubBossSummary,
        EndCondition.Victory => BattleEndUIState.Victory,
        EndCondition.Defeat or EndCondition.Flee => BattleEndUIState.Defeat,
        _ => throw new ArgumentOutOfRangeException(nameof(endCondition), endCondition, $"Unable to convert endCondition for GameMode {gameplayMode}"),
    };
}
