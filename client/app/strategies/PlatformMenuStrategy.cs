namespace Corvel;

/// <summary>Follows what the player does in the menu of the games platform, where there is one.</summary>
public sealed class PlatformMenuStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (!LumoraRuntimeConfig.IsLumoraEnabled) return Task.CompletedTask;
        var manager = new CorvelLumoraManager();
        _iocContainer.Inject(manager);
        manager.Initialize();
        _iocContainer.RegisterSingleton<ILumoraManager>(manager);
        return Task.CompletedTask;
    }
}
