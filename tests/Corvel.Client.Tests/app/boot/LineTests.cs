namespace Corvel.Client.Tests.App.Boot;

/// <summary>The whole game over a game service, through tunnels of all lengths.</summary>
public sealed class LineTests : IDisposable
{
    readonly InstalledGame game = new();
    readonly GameService service;
    readonly DirectTransport line;

    public LineTests()
    {
        service = new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read() };
        game.Line = line = new(service);
    }

    public void Dispose() => game.Dispose();

    ErrorCanvas ErrorPage => game.Bootstrapper.IocContainer.GetRequiredSingleton<ErrorCanvas>();

    bool IsToldOfTunnel => World.Find<LineNotice>()!.Owner.Find("Toast")!.ActiveSelf;

    [Fact]
    public void ATunnelCostsNothingAndALongOneEndsWithAPage()
    {
        game.Start().Enter();
        foreach (var (seconds, isTold) in new[] { (3, false), (15, true) })
        {
            line.IsUnplugged = true;
            line.Break();
            Note($"Tunnel {seconds}");
            game.Play(seconds);
            Assert.Equal((isTold, false), (IsToldOfTunnel, ErrorPage.IsShowing));
            line.IsUnplugged = false;
            game.Until(() => !IsToldOfTunnel && IsNoted((PlayerModel)service.Players[0].Game.Primary, $"Tunnel {seconds}"));
        }

        line.IsUnplugged = true;
        line.Break();
        game.Play(40);
        Assert.Equal((false, true), (IsToldOfTunnel, ErrorPage.IsShowing));
        game.Touch("Reload");
        game.Until(() => game.State == "MainState");
        game.Until(() => ErrorPage.IsShowing);
        game.Play(20);
        Assert.True(ErrorPage.IsShowing);

        line.IsUnplugged = false;
        game.Touch("Reload");
        game.Enter();
        Assert.True(IsNoted(game.Player, "Tunnel 15"));
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void AServiceThatIsGoneEndsWithThePageToo()
    {
        game.Start().Enter();
        line.IsRefused = true;
        line.Break();
        game.Play(15);
        Assert.Equal((true, false), (IsToldOfTunnel, ErrorPage.IsShowing));
        game.Play(25);
        Assert.Equal((false, true), (IsToldOfTunnel, ErrorPage.IsShowing));
    }

    /// <summary>Any command would do.</summary>
    void Note(string name) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(
        new SetTutorialCheckpointCommand(game.Player.MainInventory, name, "done"));

    static bool IsNoted(PlayerModel player, string name) => player.MainInventory.AsBlackboard()!.GetString(ItemType.TutorialCheckpoint, name) == "done";
}
