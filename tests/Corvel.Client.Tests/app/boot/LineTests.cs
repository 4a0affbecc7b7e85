namespace Corvel.Client.Tests.App.Boot;

using Corvel.DevTools;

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

    /// <summary>
    /// Nobody waits for the line: the tester goes through screens and battles, and the line breaks in every place. Afterwards
    /// device and service hold the same game.
    /// </summary>
    [Fact]
    public void WhoeverPlaysOnThroughTunnelsLosesNothing()
    {
        var (chance, seconds) = (new Random(4711), Proof.Tries(always: 60, inFull: 1200));
        game.Start().Enter();
        var pipeline = game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>();
        pipeline.AddFilter(new StateWitness(service, pipeline));
        var place = SceneObject.Create("Tester");
        place.SurviveSceneLoads();
        place.Add<TestRunner>().WithLoggingService(new FakeLog())
            .WithTestCase<MonkeyTester>(tester => tester.SetSeed(4711).WithCommandWeights(MonkeyTesterCommandWeightList.Player).WithCommandInterval(.25f)).StartTesting();
        // On a busy machine frames outrun what is read for them, and less happens in each.
        for (var played = 0; played < seconds || (played < 10 * seconds && service.Players[0].ComparedCommands <= seconds / 4); played += 20)
        {
            game.Play(chance.NextDouble() * 5);
            line.IsUnplugged = true;
            // Some breaks show at once, others by their silence.
            if (chance.Next(2) == 0) line.Break();
            else line.Close();
            game.Play(chance.Next(1, 15));
            line.IsUnplugged = false;
            game.Until(() => !pipeline.WaitsForLine);
            Assert.Empty(service.Faults);
            Assert.False(ErrorPage.IsShowing, string.Join('\n', game.Log.TakeLast(10)));
        }
        Assert.True(service.Players[0].ComparedCommands > seconds / 4, $"Only {service.Players[0].ComparedCommands} commands reached the service.");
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

    /// <summary>It knows its players, and no session. Whatever is played on would be lost.</summary>
    [Fact]
    public void AServiceThatWasStartedAnewLetsTheGameBeginAnewAtOnce()
    {
        game.Start().Enter();
        ForgetAndBegin();
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        ForgetAndBegin();

        void ForgetAndBegin()
        {
            service.ForgetSessions();
            line.Break();
            game.Play(5);
            Assert.Equal("MainState", game.State);
            game.Enter();
            game.Until(() => service.StateOf(service.Players[0].Game).SequenceEqual(service.StateOf(game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().GameManager!)));
            Assert.Empty(service.Faults);
        }
    }

    [Fact]
    public void WhoeverLosesTheirDeviceTokenGetsAnotherOne()
    {
        game.Start().Enter();
        SecurePrefs.SetString("DeviceToken", "half a token");
        game.Quit();
        game.Start().Enter();
        Assert.Equal(("half a token", 2), (SecurePrefs.GetString("DeviceToken-Unreadable"), service.Players.Count));
    }

    [Fact]
    public void WhoeverIsNotLetInReadsWhyUntilTheyTryAgain()
    {
        service.Refusal = (CreateSessionStatus.InternalServerError, "The door is being painted.");
        game.Start();
        game.Until(() => ErrorPage.IsShowing);
        var text = game.Bootstrapper.IocContainer.GetRequiredSingleton<ILocalizationProvider>().Get("Error.CreateSession.Text");
        game.Play(10);
        Assert.Contains(World.FindAll<Text>(), shown => shown.Value.StartsWith(text, StringComparison.Ordinal));
        service.Refusal = null;
        game.Touch("Reload");
        game.Enter();
    }

    /// <summary>The repairs take long: the player has tried five times.</summary>
    [Fact]
    public void WhoeverTriesAgainWhileTheServiceIsShutReadsWhyEachTime()
    {
        game.Start();
        game.Until(() => game.State == "MainState");
        game.Play(1);
        Prefs.SetInt("ReloadAfterExceptionCount", 5);
        service.EndSessions(ServerStatusKind.Maintenance);
        game.Until(() => ErrorPage.IsShowing);
        game.Touch("Reload");
        game.Until(() => !ErrorPage.IsShowing);
        game.Enter();
    }

    /// <summary>Any command would do.</summary>
    void Note(string name) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(
        new SetTutorialCheckpointCommand(game.Player.MainInventory, name, "done"));

    static bool IsNoted(PlayerModel player, string name) => player.MainInventory.AsBlackboard().GetString(ItemType.TutorialCheckpoint, name) == "done";
}
