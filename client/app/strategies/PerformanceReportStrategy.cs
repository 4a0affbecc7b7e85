namespace Corvel;

/// <summary>Measures how the game runs, and follows where the player is. Where nobody takes reports, nothing is measured.</summary>
public sealed class PerformanceReportStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IClientAnalyticsManager _analytics = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (!_analytics.EnableAnalyticsEvents) return Task.CompletedTask;
        var frameRates = Lasting.Create<FpsCounterService>();
        _iocContainer.Inject(frameRates);
        _iocContainer.RegisterSingleton(frameRates);
        _iocContainer.Inject(Lasting.Create<StateTransitionEventLogger>());
        if (World.Find<LastWords>() is { } lastWords) _iocContainer.Inject(lastWords);
        return Task.CompletedTask;
    }
}
