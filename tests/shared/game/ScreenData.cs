/*
 * Turns a screen's name into the data its state is entered with, as QuietGame.Open needs it for
 * EnterAsync. Everything is read from the game's services at the time of the call, and a name
 * without a case yields null.
 */
namespace Corvel.Tests;

/// <summary>What a screen is about that shows one mission or one hero: the next and the first.</summary>
static class ScreenData
{
    public static object? For(string screen, IocContainer services)
    {
        var player = services.GetRequiredSingleton<PlayerModel>();
        switch (screen)
        {
            case "MissionDetailsState" or "TeamSelectionState":
                // The command comes before the mission and the battle team are read below, so the
                // data is built from the state it leaves behind.
                ChooseMission(services);
                return new MissionInitializationData(player.CurrentMission, player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey), player.MainInventory, opponentName: null);
            case "CharacterDetailsState" or "CharacterPromotionState" or "CharacterPreviewState":
                return player.MainInventory.Characters.First();
            case "TokenEventState":
                return services.GetRequiredSingleton<ICommandPipeline>().ContentManager!.GetEventData().GetTokenEventWithId("Regatta2027_Tokens");
            default:
                return null;
        }
    }

    public static void ChooseMission(IocContainer services)
    {
        var player = services.GetRequiredSingleton<PlayerModel>();
        services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
    }
}
