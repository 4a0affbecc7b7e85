namespace Corvel;

/// <summary>Brings what the shop sells to those who show it.</summary>
public sealed class ShopInitializationStrategy(IDataContainerProvider<ShopDataContainer> shopData) : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _player = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken) => _iocContainer
        .RegisterSingleton<ICorvelPopupController>(new CorvelPopupController())
        .RegisterSingleton(_player.Shop)
        .RegisterSingleton(await shopData.ProvideDataContainer());
}
