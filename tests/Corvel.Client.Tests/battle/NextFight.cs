/*
 * Brings the player of a running game to the brink of a fight and on to a screen. Prepare runs the
 * commands that set up the mission of the given mode, and Go sends the state machine to a screen
 * and plays frames until it is reached. Callers use Prepare first and then Go with the combat
 * screen; for an adventure Prepare calls Go itself, because the campaign is opened from the
 * adventure screen.
 */
namespace Corvel.Client.Tests.Battle;

using Corvel.Client.Tests.App.Boot;

/// <summary>Lets the player of a whole game stand right before a fight of any mode.</summary>
static class NextFight
{
    public static void Prepare(InstalledGame game, GameplayMode mode)
    {
        var (player, services) = (game.Player, game.Bootstrapper.IocContainer);
        var pipeline = services.GetRequiredSingleton<ICommandPipeline>();
        switch (mode)
        {
            case GameplayMode.Story:
                pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
                break;
            case GameplayMode.Lab:
                pipeline.ExecuteCommand(new InitializeLabBattleCommand(player, "DrusksLaboratory"));
                break;
            case GameplayMode.Portal:
                pipeline.ExecuteCommand(new InitializePortalCommand(player, "LongKitchen"));
                pipeline.ExecuteCommand(new InitializePortalBattleCommand(player, player.CurrentMission, "1.2.1"));
                break;
            case GameplayMode.Adventure:
                Go(game, "AdventureState");
                var opening = services.GetRequiredSingleton<CampaignInitializer>().InitializePowerGatedCampaign("CampaignBread");
                // The campaign opens while frames pass, so they are played here; GetResult then
                // brings up a failure before the campaign is used.
                game.Until(() => opening.IsCompleted);
                opening.GetAwaiter().GetResult();
                var book = services.GetRequiredSingleton<ICampaignController>();
                book.StartAdventure();
                // A node may have a fight still to come behind another step. Only one whose
                // current step is the fight will do, and First throws if there is none.
                var place = book.Campaign.CurrentStage.MapModel.GetNodesWithUncompletedStepType(NodeStepType.StartBattle)
                    .First(node => node.NodeSteps.GetCurrentStep()?.NodeStepType == NodeStepType.StartBattle);
                pipeline.ExecuteCommand(new InitializeAdventureBattleCommand(player, book.Campaign, place.Id));
                break;
        }
    }

    /// <summary>By the shortest way there is.</summary>
    public static void Go(InstalledGame game, string screen)
    {
        // The task is not awaited, since the change of state needs frames; the next line plays
        // them until the screen is there.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath(screen));
        game.Until(() => game.State == screen);
    }
}
