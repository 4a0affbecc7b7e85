namespace Corvel;

using global::Lumora.Games;

/// <summary>Signs the player in with the games platform, or with nobody where there is none.</summary>
public sealed class PlatformStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        ILumoraService service = LumoraRuntimeConfig.IsLumoraEnabled ? CreateService() : new NoOpLumoraService();
        _iocContainer.RegisterSingleton(service);
        return service.InitializeAsync(cancelToken);
    }

    LumoraService CreateService()
    {
        var service = Lasting.Create<LumoraService>();
        service.Owner.Add<SdkProvider>();
        _iocContainer.Inject(service);
        return service;
    }
}
