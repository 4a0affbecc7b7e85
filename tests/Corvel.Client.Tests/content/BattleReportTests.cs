/*
 * Runs battle commands in a session whose services are fakes and reads back the analytics events
 * they sent. One test follows a battle from start to flight and compares the report with the
 * fighters of the model. The other makes the creation of a battle fail and checks that later
 * commands still report and that no battle model is left.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>What the rules report of battles, wherever somebody listens.</summary>
public sealed class BattleReportTests
{
    readonly PlayerSession session = new(content: ShippedContent.Load());

    PlayerModel Player => session.Player;

    /// <summary>
    /// Takes the first argument of the latest SendEvent call, so its value changes with each
    /// command that reports. Read it before running another one.
    /// </summary>
    AnalyticsEvent LastReport => (AnalyticsEvent)session.Services.CallsOf("AnalyticService.SendEvent")[^1][0]!;

    [Fact]
    public void TheEndOfABattleTellsOfEveryFighter()
    {
        session.Run(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, Player.StoryProgressModel, Player));
        session.Run(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        // The model is kept here, before the battle ends, so that its fighters can be compared
        // with the report afterwards.
        var battle = Player.BattleModel!;
        session.Run(new StartBattleCommand(battle));
        session.Run(new BattleFleeCommand(Player));
        session.Run(new BattleEndCommand(Player));

        var models = LastReport.Treemap!;
        Assert.Equal("Flee", Assert.Single(models["command_parameters"])["BattleResult"]);
        Assert.Equal("0", Assert.Single(models["BattleModel"])["CurrentWaveIndex"]);
        Assert.Equal(battle.BattleTeam.Models.Select(hero => hero.Id), models["CharacterBattleModel"].Select(hero => hero["Id"]));
        Assert.Equal(battle.EnemyGrid.Models.Select(enemy => enemy.LocalId), models["EnemyBattleModel"].Select(enemy => enemy["LocalId"]));
        Assert.All([.. models["CharacterBattleModel"], .. models["EnemyBattleModel"]], fighter => Assert.Contains("MaxHealth", fighter.Keys));
    }

    /// <summary>The board of its enemies does not fit that of the gems, which shows when half of the battle is made.</summary>
    [Fact]
    public void ARefusedBattleLeavesNothingBehindAndSilencesNobody()
    {
        var waves = session.Content.GetBattleDataProvider().BattleLevelDefinitions.First().EnemyWaveDefinitions;
        session.Run(context => Player.CurrentMission.Initialize(
            "Cellar", GameplayMode.Story, new BattleLevelDefinition("Cellar", 4, 16, isEnragingBattle: false, [.. waves]), context.ContentManager,
            "", context.ModelService, "Cellar", null, Player.Seed, Player.GachaModel, Player.AvailabilityResolver));
        Assert.ThrowsAny<SdkException>(() => session.Run(new InitializeBattleCommand(Player, Player.CurrentMission, null)));

        // This command has nothing to do with battles. It has to be the latest report, which
        // proves that the failure before it did not stop reporting.
        session.Run(new SetTutorialCheckpointCommand(Player.MainInventory, "Cellar", "Refused"));

        Assert.Equal("SetTutorialCheckpointCommand", LastReport.Properties["command_type"]);
        Assert.Empty(session.Services.Log.Errors);
        // A battle made halfway would still be registered with the model service, so all its
        // models are searched.
        session.Run(context => Assert.DoesNotContain(context.ModelService.GetAllModels().Values, model => model is BattleModel));
    }
}
