namespace Corvel;

/// <summary>Brings what lies above all screens: tooltips, rewards on their way, the toast. It goes with the session.</summary>
public sealed class OverlayStrategy : IStrategy
{
    const string Address = "ui/overlay/Overlay";

    [Inject] IocContainer _iocContainer = null!;
    [Inject] IAddressableResourceService _resourceService = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        World.Find<TooltipOverlayViewController>(includeInactive: true)?.Owner.Root.DestroyNow();
        var overlay = Resources.Load<SceneObject>(Address)!.Copy();
        overlay.SurviveSceneLoads();
        _iocContainer
            .RegisterSingleton(overlay.InChildren<TooltipOverlayViewController>()!)
            .RegisterSingleton(overlay.InChildren<FlyingMovementOverlayViewController>()!)
            .RegisterSingleton(overlay.InChildren<NotificationBehaviour>()!);
        _iocContainer.Inject(_iocContainer.GetRequiredSingleton<TooltipOverlayViewController>());

        var flights = new MetaVfxManager(overlay.Find("Flights/UnderWay")!, _resourceService);
        _iocContainer.Inject(flights);
        _iocContainer.RegisterSingleton(flights);
        return Task.CompletedTask;
    }
}
