namespace Corvel.UI;

/// <summary>Opens and closes popups for services that are no screens.</summary>
public interface ICorvelPopupController
{
    /// <summary>Never fails; what goes wrong is logged.</summary>
    Task ClosePopupAsync(string popupName, CancellationToken cancelToken);

    /// <summary>Completes when the popup shows, not when it closes.</summary>
    Task<PopupController> ShowPopupAsync(string popupName, IocContainer iocContainer, IViewModel? viewModel);

    Task<object?> ShowPopupAndWaitUntilClosedAsync(string popupName, CancellationToken cancelToken, IocContainer iocContainer, IViewModel? viewModel);

    bool IsAnyPopupOpen { get; }

    bool TransitionActive { get; }

    Task<object?> OpenPopupAsync(DataContextViewController controller, string popupName, IViewModel? viewModel);

    bool IsPopupOpen(params string[] popupNames);
}
