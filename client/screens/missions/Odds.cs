namespace Corvel.UI.Missions;

/// <summary>Tells fights that a team cannot win from those that are only hard.</summary>
public static class Odds
{
    const int LeastLevelsAhead = 5;

    /// <summary>Compares real levels: the long road shows others. The boss of a club has none.</summary>
    public static bool IsHopelessFor(this CurrentMissionModel mission, IReadOnlyCollection<ICharacterItem> team) =>
        team.Count > 0 && !mission.IsClubBossGameMode && AreFarAhead(mission.EnemyAvgLevel, (int)team.TeamAvgLevel(), mission.GameplayMode);

    /// <summary>So many levels that they weigh more than the crafts.</summary>
    public static bool IsAheadOf(this CurrentMissionModel mission, IReadOnlyCollection<ICharacterItem> team) =>
        mission.EnemyAvgLevel - (int)team.TeamAvgLevel() >= LeastLevelsAhead;

    /// <summary>They are ahead by less than a third: heroes of the right craft make up for that.</summary>
    public static bool IsInReachOf(this CurrentMissionModel mission, IReadOnlyCollection<ICharacterItem> team) =>
        mission.EnemyAvgLevel * 3 < (int)team.TeamAvgLevel() * 4;

    /// <summary>
    /// They are ahead by a quarter, and by five levels at least. Behind the gate levels tell nothing: few of them wait in most
    /// rooms, and wounds decide.
    /// </summary>
    public static bool AreFarAhead(int foes, int team, GameplayMode mode) =>
        mode != GameplayMode.Portal && foes - team >= LeastLevelsAhead && foes * 4 >= team * 5;
}
