/*
 * Tests the wireless, a generator that collects coins while time passes and grows with tokens.
 * Restart takes the player through a new start as far as the first touch on "Play", and leaves it
 * to the test to wait for the screen it expects, since a full wireless can lead away from the map.
 * The tests check that this happens once, that it gives way to a running lesson, and that a new
 * level is announced on the map and not in front of a fight.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;

/// <summary>The player finds the wireless, empties it, and comes back later.</summary>
public sealed class WirelessTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFullWirelessCallsOnceEmptiesAndFillsWhileTheGameIsClosed()
    {
        game.Enter();
        game.OpenMission(3);
        Restart();
        game.Until(() => game.State == "ResourceGenState");
        var coins = Coins;
        // A touch that was meant for the map.
        var button = World.FindObject("Collect")!;
        // Pressed and released directly at the button's place on the screen, in the moment the
        // page appears. Such a touch must not collect anything, so the coins are the same after
        // two seconds.
        Pointers.Current.Press(button.InParents<Canvas>()!.ToScreen(button.WorldPosition));
        Pointers.Current.Release(button.InParents<Canvas>()!.ToScreen(button.WorldPosition));
        game.Play(2);
        Assert.Equal(coins, Coins);
        game.Touch("Collect");
        game.UntilSeen("ShopRewards");
        Assert.Equal(coins + 800, Coins);
        // One thing flies on the card for each kind that the generator yields.
        Assert.Equal(game.Player.ResourceGenerator.GetGenerators()[0].Entries.Count(), World.FindAll<FlyingMovementBinding>().Count(thing => thing.Owner.InParents<ShopRewardsPopupController>() is not null));
        game.GoBack();

        // It has to warm up: the button says so, and a touch on it does nothing.
        Assert.Null(World.FindObject("Collect"));
        Assert.StartsWith("Again in 5", World.FindObject("Wait")!.InChildren<Text>()!.Value);
        game.GoBack();
        game.Play(5);
        // Back on the map, the emptied wireless does not call the player a second time.
        Assert.Equal("StoryState", game.State);

        game.Wait(TimeSpan.FromHours(10));
        Restart();
        game.Until(() => game.State == "ResourceGenState");
        game.Play(2);
        game.Touch("Collect");
        game.Play(1);
        // Ten hours fill it again with 800, which makes 1600 with the first collection.
        Assert.Equal(coins + 1600, Coins);
    }

    [Fact]
    public void AFullWirelessLeadsNobodyAwayFromALesson()
    {
        game.Enter();
        game.OpenMission(3);
        Restart();
        game.Until(() => game.State == "StoryState");
        var lessons = game.Bootstrapper.IocContainer.GetRequiredSingleton<TutorialController>();
        // The lesson lasts 4000 milliseconds, longer than the three seconds played below, so it is
        // still running when the state is checked. Without a lesson the same start leads to the
        // wireless, as in the test above.
        lessons.LoadStepData([new() { Id = "Talk_0", TutorialName = "Talk", StepType = "WaitForDelay", Param1 = "4000" }]);
        var lesson = lessons.RunTutorial("Talk", null);
        game.Play(3);
        Assert.Equal((false, "StoryState"), (lesson.IsCompleted, game.State));
    }

    [Fact]
    public void CoilsMakeItGrowAtTheNextLookAtTheMap()
    {
        game.Enter();
        game.OpenMission(3);
        Send(new ReceiveItemsCommand(game.Player, "Currency{GeneratorToken(3)}"));
        // Leaving the map and coming back is what makes it look at the tokens again.
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        // Level 2 takes two of the three tokens, and one is left over.
        Assert.Equal((2, 1L), (game.Player.ResourceGenerator.GetGenerators()[0].Level, game.Player.MainInventory.GetAmountWithDefinitionId("GeneratorToken")));
        game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
    }

    [Fact]
    public void WhoeverHurriesOnHearsOfItAtTheNextLookAndNotBeforeTheFoes()
    {
        game.Enter();
        game.TouchUntil("Heroes", "RosterState");
        Send(new ReachMissionCommand(game.Player, 1, 3));
        Send(new ReceiveItemsCommand(game.Player, "Currency{GeneratorToken(3)}"));
        game.Touch("Journey");
        game.Until(() => game.State == "StoryState");
        // The player leaves the map before the message can open. The level has already risen by
        // then, so only the news of it has to wait.
        game.TouchUntil("Play", "MissionDetailsState");
        game.Play(3);
        Assert.Equal((2, false), (game.Player.ResourceGenerator.GetGenerators()[0].Level, PopupController.IsAnyPopupOpen));
        game.GoBack();
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
    }

    long Coins => game.Player.MainInventory.GetAmountWithDefinitionId("Coins");

    void Restart()
    {
        game.Play(1);
        game.Quit();
        game.Start();
        // Enter is not used here, because the screen that follows "Play" is what the tests want to
        // see.
        game.Until(() => game.State == "MainState");
        game.Play(1);
        game.Touch("Play");
    }

    void Send(IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
