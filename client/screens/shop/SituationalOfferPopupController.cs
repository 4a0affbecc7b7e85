/*
 * Marks the bound offer as visited on initialization, then handles the purchase command in one of
 * two ways. A free offer is taken at once, and this popup gives way to the rewards or, if nothing
 * was received, to the expiry message. Any other offer goes to a confirmation popup.
 */
namespace Corvel.UI;

/// <summary>Shows an offer that the player alone was made. It goes once it is taken.</summary>
public sealed class SituationalOfferPopupController : PopupController
{
    [Inject] ShopController _shopController = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _texts = null!;

    public override void InitializePopup()
    {
        base.InitializePopup();
        _shopController.MarkProductsAsVisited([(ShopProductViewModel)DataContext!.ViewModelInstance!]);
    }

    public async Task PurchaseSituationalOffer(PurchaseSituationalOfferClientCommand command)
    {
        if (PopupClosing) return;
        var offer = _shopController.GetProduct(command.SituationalOfferId);
        if (offer.Definition.IsFree)
        {
            var gift = _shopController.TryTake(offer);
            if (gift is not null) await CloseAndShowAsync("ShopRewards", new RewardViewModel(gift, _commandPipeline));
            else await CloseAndShowAsync("MessagePopup", new MessagePopupData(_texts.Get("Gift.ExpiredPopup.Title"), _texts.Get("Gift.ExpiredPopup.Message"), "", "-"));
            return;
        }
        await OpenPopupAsync("ShopConfirmation", offer);
        // The active offers are read afresh after the confirmation, so an offer that is still
        // listed keeps this popup open.
        if (_shopController.GetActiveSituationalOffers().All(other => other.Id != offer.Id)) ClosePopup(null);
    }
}
