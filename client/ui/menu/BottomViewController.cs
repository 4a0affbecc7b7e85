namespace Corvel.UI;

/// <summary>The bar of the five places at the foot of the home screens.</summary>
public sealed class BottomViewController : BadgedViewController
{
    bool _marketIsOpen;

    protected override Task OpenDoorPopupAsync(string popupName) => popupName == ShopPopup ? OpenShop(new()) : base.OpenDoorPopupAsync(popupName);

    protected override void OnUpdate()
    {
        // The market is a popup: no change of state tells that it came or went.
        if (_marketIsOpen != PopupController.IsPopupOpen(ShopPopup))
        {
            _marketIsOpen = !_marketIsOpen;
            BindSoon();
        }
        if (HasLostClub)
            OpenByItselfAsync(QuietOrder.Notice, "Club", () => IsActiveAndEnabled && HasLostClub, TellOfLostClubAsync).Forget();
        base.OnUpdate();
    }
}
