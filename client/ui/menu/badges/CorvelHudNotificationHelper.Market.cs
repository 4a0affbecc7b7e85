namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    [Inject(optional: true)] ShopController? _shop;

    /// <summary>Something is new on the stalls, or to be had for nothing.</summary>
    public bool ShouldShowMarketNotification() => _shop is { Initialized: true } && _shop.HasNews(ShopController.Market);
}
