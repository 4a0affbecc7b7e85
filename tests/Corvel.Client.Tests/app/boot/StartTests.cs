namespace Corvel.Client.Tests.App.Boot;

using Corvel.Engine;
using Corvel.Model;

public sealed class StartTests
{
    [Fact]
    public void ANewPlayerComesFromTheTitlePageIntoTheStoryAndGoesOnThereNextTime()
    {
        using var game = new InstalledGame().Start();
        game.Until(() => game.State == "MainState");
        game.Play(1);
        Assert.Equal(["Title"], Views.Visible.Select(view => view.ViewName));

        game.Touch("Play");
        game.Until(() => game.State == "StoryState");
        Assert.DoesNotContain(game.Log, line => line.StartsWith("Error", StringComparison.Ordinal));
        var token = game.Player.PlayerDetails.PlayerToken;
        game.Quit();

        game.Start().Until(() => game.State == "MainState");
        game.Play(1);
        game.Touch("Play");
        game.Until(() => game.State == "StoryState");
        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
    }
}
