namespace Corvel.UI;

/// <summary>Here the player walks along the stalls. It lies over a place like a place, and leaves the bar free.</summary>
public sealed class ShopPopupController : PopupController
{
    [Inject] ShopController _shop = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject(optional: true)] ExternalAnalytics? _externalAnalytics = null;

    /// <summary>The goods; a new stall begins at its top.</summary>
    [Setting] ScrollView? _list = null;

    ShopViewModel ViewModel => (ShopViewModel)DataContext!.ViewModelInstance!;

    public override void InitializePopup()
    {
        _shop.Refilled += Refresh;
        base.InitializePopup();
        _externalAnalytics?.TrackEvent("shop_open");
    }

    public void SelectSection(SelectTabClientCommand command)
    {
        if (command.Id == ViewModel.Section?.Id) return;
        ViewModel.Select(command.Id);
        DataContext!.Bind();
        _list?.NormalizedPosition = new(0, 1);
    }

    public async Task Purchase(PurchaseShopProductClientCommand command)
    {
        var product = _shop.GetProduct(command.ShopProductId);
        if (!product.Definition.IsFree) await ShowPopup(product.IsGuest ? "ShopRotationCharacterPurchaseConfirmation" : "ShopConfirmation", IocContainer, product);
        else if (_shop.TryTake(product) is { } gift) await ShowPopup("ShopRewards", IocContainer, new RewardViewModel(gift, _commandPipeline));
    }

    public Task ShowNextGuests(OpenShopRotationInfoPopupClientCommand command) =>
        ShowPopup("ShopRotationNextCharactersInfoPopup", IocContainer, ViewModel.Section);

    protected override void OnDestroyed()
    {
        _shop?.Refilled -= Refresh;
        base.OnDestroyed();
    }

    void Refresh()
    {
        ViewModel.Refresh();
        DataContext!.Bind();
    }
}
