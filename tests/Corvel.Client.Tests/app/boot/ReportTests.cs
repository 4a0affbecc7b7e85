namespace Corvel.Client.Tests.App.Boot;

/// <summary>What the game says about itself, from the start of the program on, with a game service and without.</summary>
public sealed class ReportTests : IDisposable
{
    readonly InstalledGame game = new();
    readonly StringWriter reports = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ADiskThatTakesNoReportsKeepsNobodyFromPlaying()
    {
        File.WriteAllText(Path.Combine(game.DataFolder, "Analytics"), "no folder");
        game.Line = new DirectTransport(new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read() });
        game.Start().Enter();
        Assert.Contains(game.Log, line => line.StartsWith("Warning: Last words have no place", StringComparison.Ordinal));
    }

    [Fact]
    public void DevelopersCanReadWhatIsReported()
    {
        game.Start().Until(() => game.State == "MainState");
        BuildConfiguration.Active.CustomRuntimeSettings.Add(new() { Name = CommandContextStrategy.CaptureAnalyticsKey, Value = "true" });
        game.Bootstrapper.ReloadGameAsync().Forget();
        game.Until(() => World.Find<CapturingAnalyticsService>()?.CapturedEvents.Any(report => report.Properties.GetValueOrDefault("command_type") == nameof(InitializePlayerCommand)) == true);
    }

    [Fact]
    public void TheServiceHearsOfASessionAndOfWhatEndedTheLastOne()
    {
        var service = new GameService(new Game(), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read(), Reports = new(reports) };
        game.Line = new DirectTransport(service);
        game.Start().Until(() => game.State == "MainState");
        // All tests write to one log, and the game would think that it fails all the time.
        World.Find<ClientAnalyticsManager>()!.BlackListString = "LogEntryCap=1000000";
        game.Enter();
        game.Play(20);
        game.Until(() => Has("BootSequence", "Login", "End") && Has("StateTransition", "StoryState") && Has("GamePerformance", "StoryState"));
        Assert.True(Has("ClientCommand", nameof(PlayClientCommand)));
        Assert.True(Has("model", nameof(InitializePlayerCommand)));

        Log.Error("The lamp went out", new InvalidOperationException($"in {game.DataFolder}/lamp.txt"));
        World.Find<LastWords>()!.Say(new InvalidTimeZoneException("The clock stopped"));
        game.Quit();
        game.Start();
        game.Until(() => Has("LogEntry", "The lamp went out: in lamp.txt") && Has("ClientException", "The clock stopped", "\"ScopeName\":\"State\"", "\"ScopeId\":\"StoryState\""));

        Assert.Empty(service.Faults);
        Assert.Empty(Directory.GetFiles(Path.Combine(game.DataFolder, "Analytics"), "*.broken"));
        var heard = reports.ToString();
        Assert.False(Has("client", "\"Unreadable\"", "Package"));
        foreach (var secret in (string[])[game.DataFolder, Convert.ToBase64String(service.Players[0].DeviceToken), Convert.ToHexString(service.Players[0].DeviceToken)])
            Assert.DoesNotContain(secret, heard, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void WithoutAServiceNothingIsNotedAndNothingOpensAnAccount()
    {
        // The token with which an older version let the device answer itself.
        game.Start();
        SecurePrefs.SetString("DeviceToken", "AA==");
        game.Quit();

        game.Start().Enter();
        game.Play(20);
        Log.Error("The lamp went out");
        Assert.Empty(World.FindAll<ClientAnalyticsManager>(includeInactive: true));
        Assert.Empty(World.FindAll<FpsCounterService>(includeInactive: true));
        game.Quit();

        Assert.False(Directory.Exists(Path.Combine(game.DataFolder, "Analytics")));
        var files = Directory.EnumerateFiles(game.DataFolder, "*", SearchOption.AllDirectories);
        Assert.DoesNotContain(files.Where(file => file.EndsWith(".json", StringComparison.Ordinal)), file => File.ReadAllText(file) is var text && (text.Contains("DeviceToken") || text.Contains("pltv")));
    }

    /// <summary>Of two sessions in one program, only the present one may talk.</summary>
    [Fact]
    public void OutsideServicesHearOfEachStepOnce()
    {
        var (told, reload) = (new List<string>(), Task.CompletedTask);
        game.Start().Enter();
        reload = game.Bootstrapper.ReloadGameAsync();
        game.Until(() => game.State == "MainState" && reload.IsCompleted == false);
        game.Enter();
        var services = game.Bootstrapper.IocContainer;
        services.GetRequiredSingleton<ExternalAnalytics>().EventTracked += (name, data) => told.Add($"{name}({string.Join(',', data.Values)})");

        foreach (var mission in (int[])[1, 2, 8]) Win(mission);
        game.Play(1);
        Assert.Equal(
            ["first_victory()", "chapter_begun(1)", "tutorial_completed()", "chapter_1_complete(1)"], told);
        Assert.True(game.Player.Seen.IsSeen("Outside_FirstVictory", SeenItemType.ExternalAnalyticsEvent));

        void Win(int number)
        {
            game.OpenMission(number);
            var pipeline = services.GetRequiredSingleton<CommandPipeline>();
            pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(game.Player.CurrentMission, game.Player.StoryProgressModel, game.Player));
            pipeline.ExecuteCommand(new InitializeBattleCommand(game.Player, game.Player.CurrentMission, null));
            pipeline.ExecuteCommand(new StartBattleCommand(game.Player.BattleModel!));
            pipeline.ExecuteCommand(new EndBattleCommand(game.Player, EndCondition.Victory));
            pipeline.ExecuteCommand(new BattleEndCommand(game.Player));
            pipeline.ExecuteCommand(new UpdateStoryMissionProgressCommand(game.Player.StoryProgressModel, game.Player.CurrentMission, game.Player, game.Player.AvailabilityResolver));
        }
    }

    bool Has(params string[] words) => reports.ToString().Split('\n').Any(line => words.All(line.Contains));
}
