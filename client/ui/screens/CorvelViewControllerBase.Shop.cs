namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    protected const string ShopPopup = "Shop";

    [Inject(optional: true)]
    protected ShopController? Shop { get; private set; }

    /// <summary>Opens the market, or another root of the shop, at the wanted stall if that is open.</summary>
    public async Task OpenShop(OpenShopClientCommand command)
    {
        if (StateMachine.ChangingState || PopupController.IsPopupOpen(ShopPopup)) return;
        var root = command.ShopRootSectionId.Length > 0 ? command.ShopRootSectionId : ShopController.Market;
        if (!Player.IsFeatureUnlocked(FeatureUnlock.Shop)) ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.Shop)));
        else if (root == ShopController.Market && !Player.IsFeatureUnlocked(FeatureUnlock.GameModeStore)) ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.GameModeStore)));
        else if (Shop is not { Initialized: true }) await ShowErrorPopup("Shop.Initializing.Title", "Shop.Initializing.Message");
        else
        {
            // What surprises hold may have changed since the last purchase.
            Shop.Refill();
            var shop = new ShopViewModel();
            IocContainer.Inject(shop);
            shop.SetActiveShop(root).SetActiveSection(command.ShopSectionId);
            await PopupController.ShowPopup(ShopPopup, IocContainer, shop);
        }
    }
}
