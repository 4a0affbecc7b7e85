namespace Corvel.Client.Tests.App.Boot;

public sealed class StartTests
{
    [Fact]
    public void ANewPlayerComesFromTheTitlePageIntoTheStoryAndGoesOnThereNextTime()
    {
        using var game = new InstalledGame();
        var player = Enter(game);
        game.AssertIsWell();
        game.Quit();
        Assert.Equal(player, Enter(game));
    }

    [Fact]
    public void WhoeverClosesTheWindowWhileTheGameLoadsLosesNothing()
    {
        using var game = new InstalledGame();
        var player = Enter(game);
        game.Quit();
        for (var seconds = .3; seconds < 5; seconds += .6)
        {
            game.Start().Play(seconds);
            game.Quit();
        }
        Assert.Equal(player, Enter(game));
    }

    [Fact]
    public void AGameWhoseFirstFileIsHeldStartsWhenItIsFree()
    {
        using var game = new InstalledGame();
        var held = game.Hold("assets/scenes/Bootstrapper.xml");
        Task.Run(async () =>
        {
            // Longer than anybody waits for a file.
            await Task.Delay(1500);
            held.Dispose();
        });
        game.Start().Enter();
    }

    [Theory]
    [InlineData("JsonEnemyData", "{ \"EnemyDefinition\": [")]
    [InlineData("JsonStoryData", "")]
    [InlineData("JsonFeatureUnlockData", "{}")]
    [InlineData("JsonLocalizationData", "{")]
    [InlineData("DataPatch", "nonsense")]
    public void ADocumentThatCannotBeReadEndsAtAnErrorAndDoesThePlayerNoHarm(string document, string text)
    {
        using var game = new InstalledGame();
        var player = Enter(game);
        game.Quit();
        game.Change(document, text);
        SeeItFail(game.Start());
        game.Quit();
        game.Repair();
        Assert.Equal(player, Enter(game));
    }

    /// <summary>Starts the game and touches PLAY. What tells this player from a new one comes back.</summary>
    static (string?, long, int) Enter(InstalledGame game)
    {
        game.Start().Until(() => game.State == "MainState");
        game.Play(1);
        Assert.Equal(["Title"], Views.Visible.Select(view => view.ViewName));
        game.Touch("Play");
        game.Until(() => game.State == "StoryState");
        var player = game.Player;
        return (player.PlayerDetails.PlayerToken, player.PlayerDetails.PlayerStartTimeStamp, player.MainInventory.Count);
    }

    /// <summary>After some tries of its own the game leaves the next one to the player.</summary>
    static void SeeItFail(InstalledGame game)
    {
        const string failure = "Error: The game could not be started";
        game.Until(() => game.Log.Any(line => line.Contains("reload count exceeded")));
        game.Play(3);
        var error = World.Find<ErrorCanvas>()!;
        Assert.True(error.IsShowing);
        var texts = error.Owner.AllInChildren<Text>().ConvertAll(text => text.Value);
        Assert.Equal(["The Lamps Flickered", "LIGHT THEM AGAIN"], [texts[0], texts[2]]);
        Assert.StartsWith("Something went wrong.", texts[1]);
        Assert.Equal("Reload", Assert.Single(error.Owner.AllInChildren<Button>()).Owner.Name);

        var starts = game.Log.Count(line => line.StartsWith(failure, StringComparison.Ordinal));
        game.Touch("Reload");
        game.Until(() => game.Log.Count(line => line.StartsWith(failure, StringComparison.Ordinal)) > starts);
    }
}
