namespace Corvel.Client.Tests.Platform;

public sealed class FrameRateTests : IDisposable
{
    readonly World world = new();
    readonly List<string> reports = [];
    readonly FpsCounterService counter;

    public FrameRateTests()
    {
        counter = SceneObject.Create("Frames").Add<FpsCounterService>();
        new IocContainer().RegisterSingleton<IClientAnalyticsManager>(new Listener(reports)).Inject(counter);
    }

    public void Dispose() => world.Dispose();

    /// <summary>One frame in three is slow. That the window was hidden for a while tells nothing about the game.</summary>
    [Fact]
    public void AScreenReportsItsFramesUntilEnoughIsKnown()
    {
        counter.StartRecording("Story", 1, 100);
        while (counter.IsRecording)
        {
            foreach (var rate in (float[])[60, 60, 20]) Loop.Step(1 / rate);
            Loop.Step(0);
        }
        Assert.Equal(50, reports.Count);
        Assert.All(reports, report => Assert.Matches("^Story 4[67] 20 60$", report));
        Assert.InRange(Time.UnscaledNow, 51 * 3, 51 * 3.1);
    }

    sealed class Listener(List<string> reports) : IClientAnalyticsManager
    {
        public bool EnableAnalyticsEvents { get; set; } = true;

        public string BlackListString { set { } }

        public IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType) => new Report(reports);

        public void FlushCache(Action onReady) => onReady();

        public void Initialize(ILoggingService log, CancellationToken cancellationToken)
        {
        }

        public void SendClientAnalytics(ClientAnalyticsEventType eventType, string? dataType, int size, string? modelName, long modelRefId, string? status)
        {
        }
    }

    sealed class Report(List<string> reports) : ClientAnalyticsEventBase
    {
        public override void Send() => reports.Add(string.Join(' ', new[]
        {
            ClientAnalyticsProperty.GamePerformanceSceneName, ClientAnalyticsProperty.GamePerformanceFps,
            ClientAnalyticsProperty.GamePerformanceSlowestFps, ClientAnalyticsProperty.GamePerformanceFastestFps,
        }.Select(property => Properties[property])));
    }
}
