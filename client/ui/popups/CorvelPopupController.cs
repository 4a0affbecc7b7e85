/*
 * Forwards popup requests to the static members of PopupController, or to a view controller that
 * the caller hands in, and keeps no state of its own. Failures while closing end in the log, but
 * cancellation still reaches the caller. Errors while showing or waiting are not caught here.
 */
namespace Corvel.UI;

public sealed class CorvelPopupController : ICorvelPopupController
{
    public bool IsAnyPopupOpen => PopupController.IsAnyPopupOpen;

    public bool TransitionActive => PopupController.TransitionActive;

    public async Task ClosePopupAsync(string popupName, CancellationToken cancelToken)
    {
        try
        {
            // Awaited here rather than returned, so that a failure during the closing lands in the
            // catch below.
            await PopupController.ClosePopupAsync(popupName, cancelToken);
        }
        // Whoever starts the game anew calls all popups off.
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            Log.Error($"Popup \"{popupName}\" could not be closed", exception);
        }
    }

    public Task<PopupController> ShowPopupAsync(string popupName, IocContainer iocContainer, IViewModel? viewModel) =>
        PopupController.ShowPopup(popupName, iocContainer, viewModel);

    /// <summary>
    /// Waits twice: for the popup to show, then for its result. The token reaches only the second
    /// wait, so cancelling does not interrupt the opening.
    /// </summary>
    public async Task<object?> ShowPopupAndWaitUntilClosedAsync(
        string popupName, CancellationToken cancelToken, IocContainer iocContainer, IViewModel? viewModel)
    {
        var popup = await PopupController.ShowPopup(popupName, iocContainer, viewModel);
        return await popup.InitializeTaskCompletion(cancelToken);
    }

    public Task<object?> OpenPopupAsync(DataContextViewController controller, string popupName, IViewModel? viewModel) =>
        controller.OpenPopupAsync(popupName, viewModel);

    public bool IsPopupOpen(params string[] popupNames) => PopupController.IsPopupOpen(popupNames);
}
