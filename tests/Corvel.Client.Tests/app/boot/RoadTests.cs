namespace Corvel.Client.Tests.App.Boot;

public sealed class RoadTests
{
    /// <summary>Players get this help a few missions later.</summary>
    const string BattlesItselfFromTheStart =
        """{"TargetType":"FeatureUnlockDefinition","IdSelector":"AutoBattler","Field":"Requirement","AbsoluteNewValue":"true"}""";

    [Fact]
    public void TheFirstMissionLeadsIntoABattleAndBackToTheNextOne()
    {
        using var game = new InstalledGame();
        game.Change("DataPatch", BattlesItselfFromTheStart);
        game.Start();
        Go(game, "MainState", touch: "Play");
        Go(game, "StoryState", touch: "Play");
        Go(game, "MissionDetailsState", touch: "Fight");
        game.Until(() => game.State == "CombatState");
        game.Play(2);
        World.Find<CombatStateController>()!.HandleStartAutoBattlerClientCommand(new());
        Go(game, "MissionResultsState", touch: "Claim");
        game.Until(() => game.State == "StoryState");

        Assert.Equal(2, game.Player.StoryProgressModel.DefaultDifficultyMission);
        game.AssertIsWell();
    }

    static void Go(InstalledGame game, string state, string touch)
    {
        game.Until(() => game.State == state);
        game.Play(3);
        game.Touch(touch);
    }
}
