namespace Corvel.UI;

/// <summary>Here the player walks along the stalls. It lies over a place like a place, and leaves the bar free.</summary>
public sealed class ShopPopupController : PopupController
{
    [Inject] ShopController _shopController = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject(optional: true)] ExternalAnalytics? _externalAnalytics = null;

    /// <summary>The goods; a new stall begins at its top.</summary>
    [Setting] ScrollView? _scrollRect = null;

    ShopViewModel ViewModel => (ShopViewModel)DataContext!.ViewModelInstance!;

    public override void InitializePopup()
    {
        _shopController.Refilled += Refresh;
        base.InitializePopup();
        _externalAnalytics?.TrackEvent("shop_open");
        if (_shopController.InitializeShopSections(ViewModel.Sections)) DataContext!.Bind();
    }

    public void SelectShopSection(SelectShopSectionClientCommand command)
    {
        _shopController.DoResetCycleIfNeeded();
        var section = _shopController.GetSection(command.ShopSectionId);
        if (section == ViewModel.DisplayedSection) return;
        if (command.GetSectionType() == ShopSectionType.SubSection) ViewModel.SetActiveSubsection(section);
        else ViewModel.SetActiveSection(section);
        DataContext!.Bind();
        _scrollRect?.NormalizedPosition = new(0, 1);
    }

    public Task PurchaseShopProduct(PurchaseShopProductClientCommand command) => OpenPurchaseConfirmationPopup(command.ShopProductId, "ShopConfirmation");

    public Task PurchaseShopRotationProduct(PurchaseShopRotationProductClientCommand command) =>
        OpenPurchaseConfirmationPopup(command.ShopProductId, "ShopRotationCharacterPurchaseConfirmation");

    /// <summary>Leads to a screen above the map, whichever place the market lies over.</summary>
    public override Task OpenDoor(OpenDoorClientCommand door)
    {
        if (!Doors.LeadsToState(door.To)) return base.OpenDoor(door);
        ClosePopup(null);
        StateMachine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("StoryState").WithPath(door.To)).Forget();
        return Task.CompletedTask;
    }

    protected override IViewModel? CreatePopupViewModel(string popupName) => ViewModel.DisplayedSection;

    protected override void OnDestroyed()
    {
        _shopController?.Refilled -= Refresh;
        base.OnDestroyed();
    }

    async Task OpenPurchaseConfirmationPopup(string productId, string popupName)
    {
        var product = _shopController.GetProduct(productId);
        if (!product.Definition.IsFree) await ShowPopup(popupName, IocContainer, product);
        else if (_shopController.TryTake(product) is { } gift) await ShowPopup("ShopRewards", IocContainer, new RewardViewModel(gift, _commandPipeline));
    }

    void Refresh()
    {
        ViewModel.Refresh();
        DataContext!.Bind();
    }
}
