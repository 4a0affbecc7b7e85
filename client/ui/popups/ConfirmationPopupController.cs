namespace Corvel.UI;

/// <summary>Ends with true when the player says yes, and with false whatever else closes it.</summary>
public sealed class ConfirmationPopupController : PopupController
{
    public void ConfirmAction(ConfirmationClientCommand command) => ClosePopup(true);

    public override void ClosePopup(object? result) => base.ClosePopup(result is true);
}
