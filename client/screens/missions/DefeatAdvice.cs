namespace Corvel.UI.Missions;

/// <summary>What may help the next time.</summary>
/// <param name="team">Who has lost.</param>
/// <param name="powersLeft">How many of them had a power that nobody had asked for.</param>
public sealed class DefeatAdvice(PlayerModel player, IReadOnlyCollection<ICharacterItem> team, int powersLeft)
{
    /// <summary>With more heroes of one craft a team does not get much stronger.</summary>
    const int EnoughOfACraft = 3;

    readonly CurrentMissionModel _mission = player.CurrentMission;

    /// <summary>Another craft would not have helped.</summary>
    public bool WasHopeless => _mission.IsHopelessFor(team) && !StrongerStayedAtHome && !HelpStayedAtHome;

    /// <summary>No hero has a level left to learn before the next star.</summary>
    public bool AsksForStars => player.FindWayUp(team) is WayUp.Stars or WayUp.LongRoad;

    public string Write(ILocalizationProvider texts)
    {
        if (WasHopeless) return texts.Get(player.FindWayUp(team) switch
        {
            WayUp.Levels => "MissionResults.Hopeless",
            WayUp.Stars => "MissionResults.Advice.Stars",
            WayUp.LongRoad => "MissionResults.Hopeless.LongRoad",
            _ => "MissionResults.Advice.Look",
        });
        if (StrongerStayedAtHome) return texts.Get("MissionResults.Advice.Stronger");
        if ((_mission.IsAheadOf(team) && !HelpStayedAtHome) || HelpersThere >= EnoughOfACraft || (HelpersThere > 0 && !HasMoreHelpersAtHome))
        {
            if (powersLeft * 2 > team.Count) return texts.Get("MissionResults.Advice.Powers");
            if (_mission.EnemyAvgLevel <= (int)team.TeamAvgLevel()) return texts.Get("MissionResults.Advice.Look");
            return texts.Get(player.FindWayUp(team) switch
            {
                WayUp.Levels => "MissionResults.Advice.Levels",
                WayUp.None => "MissionResults.Advice.Look",
                _ => "MissionResults.Advice.Stars",
            });
        }
        return texts.Get(HelpersThere > 0 ? "MissionResults.Advice.More" : "MissionResults.Advice", texts.Get($"FactionColor.{Helpers}"));
    }

    /// <summary>With them nobody would call it hopeless. Elsewhere wounds count, too.</summary>
    bool StrongerStayedAtHome => _mission.GameplayMode == GameplayMode.Story && _mission.IsHopelessFor(team) && !_mission.IsHopelessFor(player.FindStrongest());

    /// <summary>More of those who beat these foes would have made up for the levels.</summary>
    bool HelpStayedAtHome => _mission.IsInReachOf(team) && HelpersThere < EnoughOfACraft && HasMoreHelpersAtHome;

    /// <summary>The craft that beats these foes.</summary>
    FactionColor Helpers => _mission.GetMainFaction().GetWeakToFactionColor();

    int HelpersThere => team.Count(hero => hero.Faction == Helpers);

    /// <summary>Somebody who would not be much weaker than the others. Nobody comes along twice.</summary>
    bool HasMoreHelpersAtHome => player.MainInventory.Characters.Any(hero =>
        hero.Faction == Helpers && hero.Level * 4 >= (int)team.TeamAvgLevel() * 3 && team.All(member => member.DefinitionId != hero.DefinitionId));
}
