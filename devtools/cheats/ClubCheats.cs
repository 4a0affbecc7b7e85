/*
 * Stands in for other club members by sending model commands through the running game's pipeline:
 * one menu entry adds neighbours to the player's club, the other lets them damage its boss.
 */
namespace Corvel.DevTools;

using Orlend.Sdk.DebugMenu;

/// <summary>Company, for whoever has no game service at hand.</summary>
public static class ClubCheats
{
    /// <summary>Founds a club if the player has none.</summary>
    [DebugMenuInput(9, "Player/Neighbours in the club")]
    public static async Task BringNeighbours(int count = 19)
    {
        var (clubs, player) = (RunningGame.Services.GetRequiredSingleton<ClubController>(), RunningGame.Player);
        if (!player.IsInClub)
        {
            // Awaited, because the commands below rely on the new club, and the broker id of its
            // chat is read only afterwards.
            await clubs.CreateClubAsync(
                player, true, "Coal Cellar Committee", "We meet on Thursdays and fight the Town Hall. Somebody has to. Bring a chair and an opinion.", "Club_Badge_Kettle", 3,
                ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
            RunningGame.Pipeline.ExecuteCommand(new ResetClubBossCommand(player, bossTier: 1, currentClubBossPoints: 0, bossIsDefeated: false));
        }
        RunningGame.Pipeline.ExecuteCommand(new BringNeighboursCommand(player, clubs.ChatBrokerId, count));
    }

    /// <summary>Does nothing before somebody has been in the Town Hall.</summary>
    [DebugMenuInput(10, "Player/Neighbours fight the boss")]
    public static void LetNeighboursFight(long damage = 7000)
    {
        // Without a club, a boss or its definition the pattern fails and nothing is sent. One
        // member is left out: 20 members give 19.
        if (RunningGame.Services.GetRequiredSingleton<ClubController>().SharedModel is { Boss.BossDefinition: { } boss } club)
            RunningGame.Pipeline.ExecuteCommand(new FightClubBossCommand(RunningGame.Player, boss, damage, club.MemberCount - 1));
    }
}
