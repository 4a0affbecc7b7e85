namespace Corvel.UI.Club;

/// <summary>What the Town Hall shows below its front.</summary>
public enum ClubBossViewState
{
    /// <summary>The boss, the way through its tiers, and the few who have done the most.</summary>
    MainView = 0,

    /// <summary>The player's pay for the last boss.</summary>
    BossRewards = 1,

    /// <summary>The same as the main view, while the club moves to another tier.</summary>
    BossProgression = 2,

    /// <summary>What it means that the last boss fell.</summary>
    BossProgressionVictory = 3,

    BossProgressionDefeat = 4,

    /// <summary>Everybody who has fought this boss.</summary>
    BossRanking = 5,
}
