namespace Corvel.DevTools;

using Orlend.Sdk.Analytics;
using Orlend.Sdk.DebugMenu;

/// <summary>What the game reports about itself and its player.</summary>
static class ReportCheats
{
    static CapturingAnalyticsService Captured =>
        World.Find<CapturingAnalyticsService>() ?? throw new InvalidOperationException("Nothing is captured yet. Use \"Reports/Capture from a new start on\".");

    [DebugMenuInput(130, "Reports/Capture from a new start on")]
    static Task Capture()
    {
        BuildConfiguration.Active.CustomRuntimeSettings.Insert(0, new() { Name = BootstrapperHelper.CaptureAnalyticsKey, Value = "true" });
        return RunningGame.Bootstrapper.ReloadGameAsync();
    }

    [DebugMenuInput(131, "Reports/Write to the log")]
    static void Print(int count = 20)
    {
        foreach (var report in Captured.CapturedEvents.Take(count).Reverse())
            Log.Info($"{report.EventType} {Newtonsoft.Json.JsonConvert.SerializeObject(new { report.Properties, report.Treemap }, Newtonsoft.Json.Formatting.Indented)}");
    }

    [DebugMenuInput(132, "Reports/Forget")]
    static void Forget() => Captured.ClearCapturedEvents();

    /// <summary>As a fault would that nobody catches. The next start reports it to the game service.</summary>
    [DebugMenuInput(133, "Reports/End the program with an exception")]
    static void Crash(string reason = "A developer ended the program.") => new Thread(() => throw new InvalidOperationException(reason)).Start();

    /// <summary>What others can find out about the player.</summary>
    [DebugMenuInput(134, "Reports/Profile to the log")]
    static async Task PrintProfile() => Log.Info(
        Newtonsoft.Json.JsonConvert.SerializeObject(await RunningGame.Services.GetRequiredSingleton<PlayerDiscoveryController>().GetMyDiscoverableAsync(), Newtonsoft.Json.Formatting.Indented));
}
