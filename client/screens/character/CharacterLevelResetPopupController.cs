namespace Corvel.UI.Character;

/// <summary>Asks before a character forgets everything. It closes with true when that is wanted.</summary>
public sealed class CharacterLevelResetPopupController : PopupController
{
    public void OnConfirmed(ConfirmationClientCommand command) => ClosePopup(true);
}
