namespace Corvel.Client.Tests.Platform;

public sealed class AnalyticsServiceTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();

    public void Dispose() => world.Dispose();

    /// <summary>A quarter of an hour apart, soon after a request, and only on the first day on this device.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("0")]
    [InlineData("yesterday")]
    public void TheValueOfANewPlayerIsAskedForOnTheFirstDay(string firstLaunch)
    {
        if (firstLaunch != "") Prefs.SetString("pltv_FirstLaunchTimestamp", firstLaunch);
        var values = PlexaAnalyticsValueManager.CreateDefault(clock);
        Assert.False(values.ShouldQuery());
        Pass(15);
        Assert.Equal([true, false], [values.ShouldQuery(), values.ShouldQuery()]);
        Pass(1);
        Assert.True(values.ScheduleQuery());
        clock.Advance(9);
        Assert.False(values.ShouldQuery());
        clock.Advance(1);
        Assert.True(values.ShouldQuery());

        Pass(24 * 60);
        values = PlexaAnalyticsValueManager.CreateDefault(clock);
        Pass(15);
        Assert.Equal([false, false], [values.ScheduleQuery(), values.ShouldQuery()]);

        void Pass(int minutes) => clock.Advance(60 * minutes);
    }

    [Fact]
    public void OnlyTheLatestReportsAreKeptForDevelopers()
    {
        var captured = SceneObject.Create("Capture").Add<CapturingAnalyticsService>();
        for (var report = 1; report <= 101; report++) captured.SendEvent($"{report}", []);
        Assert.Equal(["101", "2"], [captured.CapturedEvents.First().EventType, captured.CapturedEvents.Last().EventType]);
        captured.SetCaptureEventCount(10);
        Assert.Equal("92", captured.CapturedEvents.Last().EventType);
        captured.SetCaptureEventCount(-1);
        captured.SendEvent("later", []);
        Assert.Empty(captured.CapturedEvents);
    }
}
