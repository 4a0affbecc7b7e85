namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;

public sealed class WayTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ALinkOpensItsPlaceAndEscapeLeadsHomeAndNoFurther()
    {
        game.Start("brenmoor://game/Heroes").Until(() => game.State == "MainState");
        game.Play(1);
        game.TouchUntil("Play", "RosterState");

        game.Touch("RosterHero_0");
        game.Until(() => game.State == "CharacterDetailsState");
        game.Play(3);
        game.GoBack();
        Assert.Equal("RosterState", game.State);
        game.GoBack();
        Assert.Equal("StoryState", game.State);
        game.GoBack();
        Assert.Equal("StoryState", game.State);
    }
}
