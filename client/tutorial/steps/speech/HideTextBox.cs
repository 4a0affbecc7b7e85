/*
 * Closes the popup named by Param1, and lasts until ClosePopupAsync completes.
 */
namespace Corvel.Tutorial;

public sealed class HideTextBox : TutorialStepBase
{
    public override Task ExecuteAsync(CancellationToken token) => PopupController.ClosePopupAsync(Param1, token);
}
