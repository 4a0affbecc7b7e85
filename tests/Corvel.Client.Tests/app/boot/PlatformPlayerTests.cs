namespace Corvel.Client.Tests.App.Boot;

/// <summary>The whole game on a system with a games platform, where players sign in and out.</summary>
public sealed class PlatformPlayerTests : IDisposable
{
    readonly InstalledGame game;
    readonly GameService service;
    LocalPlatformSdk platform = null!;

    public PlatformPlayerTests()
    {
        game = new() { Prepare = () => platform = LocalPlatformSdk.Begin("Marta") };
        service = new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read() };
        game.Line = new DirectTransport(service);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachPlayerOfThePlatformHasAGameOfTheirOwn()
    {
        game.Start().Enter();
        var marta = game.Player.PlayerDetails.PlayerId;
        Assert.Equal("Marta", game.Player.PlayerDetails.PlayerHandle);
        platform.Rename("Rosa");
        game.Until(() => ((PlayerModel)service.Players[0].Game.Primary).PlayerDetails.PlayerHandle == "Rosa");

        platform.SwitchTo("Agnes");
        game.Until(() => IsPlaying("Agnes"));
        Assert.NotEqual(marta, game.Player.PlayerDetails.PlayerId);

        platform.SwitchTo("Marta");
        game.Until(() => IsPlaying("Marta"));
        Assert.Equal(marta, game.Player.PlayerDetails.PlayerId);
        Assert.Equal(2, service.Players.Count);
        Assert.Empty(service.Faults);
    }

    /// <summary>The name of the platform's player has reached the game.</summary>
    bool IsPlaying(string name) => game.Bootstrapper.IocContainer.GetSingleton<PlayerModel>()?.PlayerDetails?.PlayerHandle == name;
}
