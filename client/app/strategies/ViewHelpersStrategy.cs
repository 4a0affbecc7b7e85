namespace Corvel;

/// <summary>Brings what templates name as the source of converted values.</summary>
public sealed class ViewHelpersStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] GameDataContainer _gameData = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        Register(new CommonBindingFunctions());
        Register(new InventoryViewBindingHelper());
        Register(new NavigationHelper());
        Register(new Neighbours());
        Register(new CorvelHudNotificationHelper(_gameData));
        return Task.CompletedTask;
    }

    void Register<T>(T helper) where T : class
    {
        _iocContainer.Inject(helper);
        _iocContainer.RegisterSingleton(helper);
    }
}
