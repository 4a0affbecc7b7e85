namespace Corvel;

/// <summary>Makes what commands reach on the device. The player of a game service never lies where those are kept who play alone.</summary>
public sealed class CommandContextStrategy : IStrategy<IClientCommandExecutionContext>
{
    /// <summary>Not 0 among the preferences: the game answers itself instead of asking the game service.</summary>
    public const string OfflineKey = "Offline";

    /// <summary>True among the build's settings: what the rules and the client report is kept for developers to read.</summary>
    public const string CaptureAnalyticsKey = "CaptureAnalytics";

    [Inject] TimeProvider _clock = null!;

    public static bool IsOffline => Prefs.GetInt(OfflineKey) != 0;

    public static bool CapturesAnalytics =>
        BuildConfiguration.Active.EnableTestRunnerInPlayMode || (BuildConfiguration.Active.TryGetCustomRuntimeSetting(CaptureAnalyticsKey, out bool captures) && captures);

    public Task<IClientCommandExecutionContext> ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var offline = IsOffline;
        var context = PlexaCommandExecutionContext.CreateDefault(
            offline ? AppInfo.PersistentPath : Path.Combine(AppInfo.PersistentPath, "service"),
            PlexaContentService.Instance,
            offline,
            enableModelCaching: false,
            offline ? null : CreateReporter());
        if (!offline) context.AnalyticsValueManager = PlexaAnalyticsValueManager.CreateDefault(_clock);
        if (CapturesAnalytics) context.AnalyticService = Lasting.Create<CapturingAnalyticsService>();
        return Task.FromResult<IClientCommandExecutionContext>(context);
    }

    ClientAnalyticsManager CreateReporter()
    {
        var reporter = Lasting.Create<ClientAnalyticsManager>();
        reporter.Clock = _clock;
        reporter.Initialize(new PlexaLoggingService(nameof(ClientAnalyticsManager)), CancellationToken.None);
        reporter.Owner.Add<LastWords>().Initialize(_clock);
        return reporter;
    }
}
