namespace Corvel.UI;

/// <summary>The player looks at something before paying for it.</summary>
public sealed class ShopConfirmationPopupController : PopupController
{
    /// <summary>The button that led here lies below the one that pays. A finger that is quicker, in seconds, still means the first.</summary>
    const double TimeToSee = .5;

    [Inject] ShopController _shopController = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _texts = null!;

    public override void InitializePopup()
    {
        base.InitializePopup();
        Pointers.Current.NoClicksBefore = Time.UnscaledNow + TimeToSee;
    }

    /// <summary>Shows what the purchase brought, or that the stall has changed since.</summary>
    public async Task ConfirmPurchase(ConfirmPurchaseClientCommand command)
    {
        if (PopupClosing) return;
        var bought = _shopController.TryTake((ShopProductViewModel)DataContext!.ViewModelInstance!);
        if (bought is not null) await CloseAndShowAsync("ShopRewards", new RewardViewModel(bought, _commandPipeline));
        else await CloseAndShowAsync("MessagePopup", new MessagePopupData(_texts.Get("Shop.Gone.Title"), _texts.Get("Shop.Gone.Text"), "", "-"));
    }
}
