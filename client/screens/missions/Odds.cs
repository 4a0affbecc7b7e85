namespace Corvel.UI.Missions;

/// <summary>Tells fights that a team cannot win from those that are only hard.</summary>
public static class Odds
{
    const int LeastLevelsAhead = 5;

    /// <summary>
    /// The foes are ahead by a quarter, and by five levels at least. Compares real levels: the long road shows others. The boss
    /// of a club has none.
    /// </summary>
    public static bool IsHopelessFor(this CurrentMissionModel mission, IReadOnlyCollection<ICharacterItem> team) =>
        team.Count > 0 && !mission.IsClubBossGameMode && AreFarAhead(mission.EnemyAvgLevel, (int)team.TeamAvgLevel());

    public static bool AreFarAhead(int foes, int team) => foes - team >= LeastLevelsAhead && foes * 4 >= team * 5;
}
