namespace Corvel;

/// <summary>Gifts stand in the document of the shop.</summary>
public sealed class GiftInitializationStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _iocContainer.RegisterSingleton<IGiftDefinitionProvider>(_iocContainer.GetRequiredSingleton<ShopDataContainer>());
        return Task.CompletedTask;
    }
}
