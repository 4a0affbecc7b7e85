/*
 * Sends a command with the popup's id when it closes, whatever the result.
 */
namespace Corvel.UI;

/// <summary>Tells one thing, once.</summary>
public class InformationPopupController : PopupController
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerInventory _inventory = null!;

    public override void ClosePopup(object? result)
    {
        // A repeated call while the popup is closing sends no second command. Otherwise the view
        // model must be a PopupInformationDefinition, or the cast throws.
        if (!PopupClosing)
            _commandPipeline.ExecuteCommand(new UpdatePopupStateCommand(_inventory, ((PopupInformationDefinition)DataContext!.ViewModelInstance!).Id));
        base.ClosePopup(result);
    }
}
