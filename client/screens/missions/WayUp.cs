namespace Corvel.UI.Missions;

/// <summary>What makes heroes stronger from where they stand.</summary>
public enum WayUp
{
    Levels,

    /// <summary>They open more levels, too.</summary>
    Stars,

    /// <summary>More stars, until all heroes climb together: there is no other level for them.</summary>
    LongRoad,

    /// <summary>They have learned all there is.</summary>
    None,
}

public static class WaysUp
{
    public static WayUp FindWayUp(this PlayerModel player, IReadOnlyCollection<ICharacterItem> heroes)
    {
        if (heroes.Any(hero => !hero.IsGamingTableLevelActive && hero.Level < hero.MaxLevel)) return WayUp.Levels;
        if (player.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: false } road && heroes.All(hero => hero.Level >= road.MinLevel)) return WayUp.LongRoad;
        return heroes.Any(hero => hero.Rarity < hero.MaxRarity) ? WayUp.Stars : WayUp.None;
    }

    /// <summary>Whether even the strongest would run into foes of this level until all heroes climb together.</summary>
    public static bool WaitsForLongRoad(this PlayerModel player, int foes)
    {
        var strongest = player.FindStrongest();
        return Odds.AreFarAhead(foes, (int)strongest.TeamAvgLevel(), GameplayMode.Story) && player.FindWayUp(strongest) == WayUp.LongRoad;
    }

    /// <summary>As many as fight together. Nobody comes along twice.</summary>
    public static IReadOnlyCollection<ICharacterItem> FindStrongest(this PlayerModel player) =>
        [.. player.MainInventory.Characters.SortByPower().FilterDuplicates().Take(BattleTeamSelectionModel.MaxBattleTeamSize)];
}
