namespace Corvel.Client.Tests.Platform;

using Corvel.Client.Tests.Net;
using global::Lumora.Games;
using global::Lumora.Games.Performance.Telemetry;
using global::Lumora.Games.Player.Access;

public sealed class GamesPlatformTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    sealed class SilentAccess(PlatformSdk sdk) : AccessApi(sdk)
    {
        public override void ShowLumoraAccessButton()
        {
        }

        public override void HideLumoraAccessButton()
        {
        }

        public override Task<LumoraResult<string>> GetPlayerAuthorizationCode() => throw new NotSupportedException();
    }

    [Fact]
    public void AnEventThatTheGameDoesNotKnowHoldsUpNoOther()
    {
        var platform = new PlatformSdk();
        var access = new SilentAccess(platform);
        var heard = new List<string>();
        access.OnLumoraUIShown += () => heard.Add("shown");
        access.OnLumoraUIHidden += () => heard.Add("hidden");
        access.OnPlayerAccessChanged += change => heard.Add($"{change.EventType} {change.Previous?.PlayerId}>{change.Current?.PlayerId}");
        Tell("onLumoraUiVisible");
        Tell("onSomethingNew");
        Tell("onUserStateChange", "no JSON");
        Tell("onUserStateChange", """{ \"current\": { \"playerId\": \"p1\" }, \"previous\": { \"playerId\": \"p0\" } }""");
        Tell("onUserStateChange", """{ \"current\": { \"playerId\": \"\" } }""");
        Tell("onLumoraUiHidden");
        Assert.Empty(heard);
        platform.NotifyUpdate();

        Assert.Equal(["shown", "PlayerSwitched p0>p1", "AccessLost >", "hidden"], heard);

        void Tell(string id, string content = "") => access.AddLumoraEvent($$"""{ "eventId": "{{id}}", "eventMsg": "{{content}}" }""");
    }

    [Fact]
    public async Task CallsFromAnywhereRunInTheNextFrameAndEndAsTheyEnd()
    {
        using var cancellation = new CancellationTokenSource();
        var dispatcher = new MainThreadDispatcher();
        var (order, operation) = (new List<int>(), new TaskCompletionSource<int>());
        var failed = dispatcher.ExecuteAsync(() => throw new LumoraException(new(-2002, "Nobody")), default);
        var late = dispatcher.ExecuteAsync(() => order.Add(1), cancellation.Token);
        var begun = dispatcher.ExecuteAsync(() =>
        {
            order.Add(2);
            return operation.Task;
        }, cancellation.Token);
        await cancellation.CancelAsync();
        dispatcher.DequeueAndExecute();
        operation.SetResult(3);
        var never = dispatcher.ExecuteAsync(() => order.Add(4), default);
        dispatcher.Dispose();

        Assert.Equal([2], order);
        Assert.True(late.IsCanceled && begun.IsCanceled && never.IsCanceled);
        Assert.Equal(-2002, (await Assert.ThrowsAsync<LumoraException>(() => failed)).Code);
    }

    [Fact]
    public async Task EachPlayerFindsTheirOwnValuesInThePlatformsStore()
    {
        var (platform, dispatcher) = (LocalPlatformSdk.Begin("Marta"), new MainThreadDispatcher());
        var saves = new LumoraCloudSaveService(platform.BlobStoreApi, dispatcher);
        await Play(saves.SetStringAsync("hat", "abc", default));
        var hat = saves.LoadAsync("hat", default);
        await Play(hat);
        Assert.Equal([0x61, 0x62, 0x63], await hat);

        platform.SwitchTo("Agnes");
        var nothing = await Assert.ThrowsAsync<LumoraException>(() => Play(saves.GetStringAsync("hat", default, "")));
        Assert.Equal(-1001, nothing.Code);

        Task Play(Task call)
        {
            dispatcher.DequeueAndExecute();
            return call;
        }
    }

    sealed class Listener : ITelemetryApi
    {
        public List<RawEvent> Heard { get; } = [];

        public void LogEvent(InGameEvent inGameEvent) => Heard.Add((RawEvent)inGameEvent);

        public bool ShouldEnablePlayerAttribution() => false;
    }

    [Fact]
    public void ReportsAreCountedAndNameTheirSessionButNoLogDoes()
    {
        var (listener, dispatcher, clock) = (new Listener(), new MainThreadDispatcher(), new ManualClock());
        KnownTypes.Register(typeof(DataContext).Assembly);
        var device = new Device(new Orchard(clock), clock, new DirectTransport(new(new Orchard(clock), Orchard.Serializer, clock)));
        using var telemetry = new LumoraTelemetryService(listener, dispatcher, clock);
        telemetry.SetCommandPipeline(device.Pipeline);
        telemetry.LogEvent(new() { EventType = "early", Properties = [] }, default);
        device.Join();
        telemetry.LogEvent(new() { EventType = "late", Properties = [] }, default);
        dispatcher.DequeueAndExecute();

        Assert.Equal([1, 2], listener.Heard.Select(report => report.counter));
        Assert.DoesNotContain("session_token", listener.Heard[0].ToJson());
        Assert.Equal((Convert.ToBase64String(device.Pipeline.SessionToken!), $"{device.Pipeline.PublicId}"), (listener.Heard[1].session_token, listener.Heard[1].player_id));

        using var log = new LogCapture();
        listener.Heard[1].analytics_token = "secret";
        LocalPlatformSdk.Begin("Marta").TelemetryApi.LogEvent(listener.Heard[1]);
        Assert.Contains("\"late\"", Assert.Single(log.Lines));
        Assert.DoesNotContain("token", log.Lines[0]);
    }

    [Fact]
    public void EventsOfTheModelKeepTheOrderOfTheirMembers()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        var report = AnalyticsToLumroaAnalyticsMapper.Map(
            new() { EventType = "say \"hi\"", Properties = [], Treemap = new() { ["k"] = [new() { ["a"] = "b" }] } }, counter: 2, Guid.Empty, sessionToken: null, analyticsToken: null,
            new ManualClock());
        (report.guid, report.timestamp, report.game_code, report.game_environment, report.game_version) = ("g", 1, "c", null, "1");

        Assert.Equal(
            """{"version":1,"environment":"PROD","game_code":"c","guid":"g","timestamp":1,"event_type":"say \"hi\"","player_id":"00000000-0000-0000-0000-000000000000","counter":2,"event_properties":{},"event_treemap":{"k":"[{\"a\":\"b\"}]"},"game_version":"1"}""",
            report.ToJson());
        Assert.Equal("""{"stepNumber":3.0,"stepName":"intro"}""", new FirstTimeUserExperienceStepComplete(3, "intro").ToJson());
        Assert.Equal("{}", new NewGameStart().ToJson());
    }
}
