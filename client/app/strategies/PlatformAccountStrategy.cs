namespace Corvel;

/// <summary>Lets the player take their game to other devices, where there are a games platform and a game service.</summary>
public sealed class PlatformAccountStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (!LumoraRuntimeConfig.IsLumoraEnabled || CommandContextStrategy.IsOffline) return Task.CompletedTask;
        var accounts = new SocialPlatformController();
        _iocContainer.Inject(accounts);
        accounts.Initialize(_commandPipeline, cancelToken);
        _iocContainer.RegisterSingleton(accounts);
        return Task.CompletedTask;
    }
}
