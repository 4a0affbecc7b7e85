namespace Corvel.UI;

/// <summary>The player looks at something before paying for it.</summary>
public sealed class ShopConfirmationPopupController : PopupController
{
    [Inject] ShopController _shopController = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _texts = null!;

    /// <summary>Shows what the purchase brought, or that the stall has changed since.</summary>
    public async Task ConfirmPurchase(ConfirmPurchaseClientCommand command)
    {
        if (PopupClosing) return;
        var bought = _shopController.TryTake((ShopProductViewModel)DataContext!.ViewModelInstance!);
        if (bought is not null) await CloseAndShowAsync("ShopRewards", new RewardViewModel(bought, _commandPipeline));
        else await CloseAndShowAsync("MessagePopup", new MessagePopupData(_texts.Get("Shop.Gone.Title"), _texts.Get("Shop.Gone.Text"), "", "-"));
    }
}
