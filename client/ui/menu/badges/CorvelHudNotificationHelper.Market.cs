namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    [Inject(optional: true)] ShopController? _shop;

    /// <summary>Something is new on the stalls, or to be had for nothing.</summary>
    public bool ShouldShowGameModeStoreNotification() => HasNews(ShopController.Market);

    /// <summary>The day's handful of diamonds has not been taken.</summary>
    public bool ShouldShowShopNotification() => HasNews(ShopController.Diamonds);

    bool HasNews(string rootSectionId) => _shop is { Initialized: true } && _shop.HasNotificationsForShop(rootSectionId);
}
