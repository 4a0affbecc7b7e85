namespace Corvel.DevTools;

using Orlend.Sdk.Analytics;
using Orlend.Sdk.DebugMenu;

/// <summary>What the game reports about itself and its player.</summary>
static class ReportCheats
{
    static CapturingAnalyticsService Captured =>
        World.Find<CapturingAnalyticsService>() ?? throw new InvalidOperationException("Nothing is captured yet. Use \"Analytics/Capture from a new start on\".");

    [DebugMenuInput(130, "Analytics/Capture from a new start on")]
    static Task Capture()
    {
        BuildConfiguration.Active.CustomRuntimeSettings.Insert(0, new() { Name = CommandContextStrategy.CaptureAnalyticsKey, Value = "true" });
        return RunningGame.Bootstrapper.ReloadGameAsync();
    }

    /// <summary>The oldest first, and each once.</summary>
    [DebugMenuInput(131, "Analytics/DumpIntoConsole", autoCloseMenu: false)]
    static void DumpIntoConsoleAndPurge()
    {
        foreach (var report in Captured.CapturedEvents.Reverse())
            Log.Warning($"{report.EventType} {Newtonsoft.Json.JsonConvert.SerializeObject(new { report.Properties, report.Treemap }, Newtonsoft.Json.Formatting.Indented)}");
        Captured.ClearCapturedEvents();
    }

    /// <summary>As a fault would that nobody catches. The next start reports it to the game service.</summary>
    [DebugMenuInput(133, "Analytics/End the program with an exception")]
    static void Crash(string reason = "A developer ended the program.") => new Thread(() => throw new InvalidOperationException(reason)).Start();
}
