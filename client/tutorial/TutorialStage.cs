namespace Corvel.Tutorial;

/// <summary>What the running tutorial has put on the screen: speech, and hands and lights at their anchors.</summary>
public sealed class TutorialStage
{
    readonly HashSet<string> _popups = [];

    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStateMachine _stateMachine = null!;

    string? _screen;

    /// <summary>The player has gone on to another screen since the tutorial began.</summary>
    public bool IsLeft => _stateMachine.GetCurrentState()?.Id != _screen;

    public void Open() => _screen = _stateMachine.GetCurrentState()?.Id;

    public Task<PopupController> ShowPopupAsync(string popupName, IViewModel viewModel)
    {
        _popups.Add(popupName);
        return PopupController.ShowPopup(popupName, _iocContainer, viewModel);
    }

    public void Clear()
    {
        foreach (var popup in _popups)
            if (PopupController.IsPopupOpen(popup))
                PopupController.ClosePopupAsync(popup, CancellationToken.None).Forget();
        _popups.Clear();
        foreach (var anchor in World.FindAll<TutorialAnchor>(includeInactive: true)) anchor.Clear();
    }
}
