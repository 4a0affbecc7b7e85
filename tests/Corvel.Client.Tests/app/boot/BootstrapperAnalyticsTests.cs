namespace Corvel.Client.Tests.App.Boot;

using static Orlend.Sdk.Analytics.Client.BootSequenceEventStatus;

public sealed class BootstrapperAnalyticsTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly List<string> sent = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void StepsWaitForSomebodyToReportThemToAndKeepTheirTimesAndOrder()
    {
        Prefs.SetString("BootSequenceCounter", "6");
        var analytics = new BootstrapperAnalytics(clock);
        analytics.LogEvent("Load", Start);
        clock.Advance(2);
        analytics.LogEvent("Load", End);
        Assert.Empty(sent);

        analytics.SetDependencies(new(new Reports(sent)), new FakeLog());
        clock.Advance(1);
        analytics.LogEvent("Full", None, useFullTime: true);
        analytics.RemoveEventLogger();
        analytics.IncrementAndSaveBootSequenceCounter();
        analytics.LogEvent("Load", Start);
        Assert.Equal(["Load 7 Start", "Load 7 End 2000", "Full 7 3000"], sent);
        Assert.Equal("8", Prefs.GetString("BootSequenceCounter"));
        Assert.Throws<InvalidOperationException>(() => analytics.LogEvent("Never", End));
    }

    /// <summary>Writes down the values of each report in the order in which they were added.</summary>
    sealed class Reports(List<string> sent) : IClientAnalyticsManager
    {
        public bool EnableAnalyticsEvents { get; set; }
        public string BlackListString { get; set; } = "";
        public IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType) => new Report(sent);
        public void FlushCache(Action onReady) { }
        public void Initialize(Brox.Sdk.ILoggingService log, CancellationToken cancellationToken) { }
        public void SendClientAnalytics(ClientAnalyticsEventType eventType, string? dataType, int size, string? modelName, long modelRefId, string? status) { }
    }

    sealed class Report(List<string> sent) : ClientAnalyticsEventBase
    {
        public override void Send() => sent.Add(string.Join(' ', Properties.Values));
    }
}
