namespace Corvel;

/// <summary>Sets up the stalls, and lets them be filled again in time.</summary>
public sealed class ShopInitializationStrategy(IDataContainerProvider<ShopDataContainer> shopData) : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _player = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var shop = new ShopController();
        _iocContainer
            .RegisterSingleton<ICorvelPopupController>(new CorvelPopupController())
            .RegisterSingleton(_player.Shop)
            .RegisterSingleton(await shopData.ProvideDataContainer())
            .RegisterSingleton(shop);
        _iocContainer.Inject(shop);
        try
        {
            shop.DoResetCycleIfNeeded();
            shop.LoadContextualRuleData();
            shop.ScheduleGiftsUpdate();
        }
        catch (Exception exception)
        {
            // The rest of the game goes on without a market; whoever looks for it is told so.
            loggingService.Error(() => $"The market stays closed: {exception}");
        }
    }
}
