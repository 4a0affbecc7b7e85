namespace Corvel;

/// <summary>Brings what the first screen needs: the camera, and those who hear of each command that a button sends.</summary>
public sealed class TitleStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IClientAnalyticsManager _analytics = null!;
    [Inject] IStateMachine _stateMachine = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (World.Find<OrthoCameraScaler>() is { } scaler)
            _iocContainer.RegisterSingleton(scaler).RegisterSingleton(scaler.Camera);
        _iocContainer.RegisterSingleton<IClientCommandFilter>(new CompoundClientCommandFilter { new AnalyticsClientCommandFilter(_analytics, _stateMachine) });
        return Task.CompletedTask;
    }
}
