namespace Corvel.UI;

/// <summary>Shows an offer that the player alone was made. What it holds and costs stands there, so nothing else asks before it is taken.</summary>
public sealed class SituationalOfferPopupController : ShopConfirmationPopupController
{
    public override void InitializePopup()
    {
        base.InitializePopup();
        Shop.VisitOffer((ShopProductViewModel)DataContext!.ViewModelInstance!);
    }
}
