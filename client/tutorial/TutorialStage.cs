namespace Corvel.Tutorial;

/// <summary>What the running tutorial has put on the screen: speech, and hands and lights at their anchors.</summary>
public sealed class TutorialStage
{
    readonly HashSet<string> _popups = [];

    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStateMachine _stateMachine = null!;

    string? _screen;

    /// <summary>The player has gone on to another screen than the one to which the tutorial belongs.</summary>
    public bool IsLeft => _stateMachine.GetCurrentState()?.Id != _screen;

    /// <summary>The tutorial goes on at the present screen: it has begun there, or has led the player there.</summary>
    public void Open() => _screen = _stateMachine.GetCurrentState()?.Id;

    /// <summary>The player has come to this state, and can see its screen.</summary>
    public bool IsAt(string stateId) => !_stateMachine.ChangingState && _stateMachine.GetCurrentState()?.Id == stateId;

    public async Task<PopupController> ShowPopupAsync(string popupName, IViewModel viewModel)
    {
        _popups.Add(popupName);
        var popup = await PopupController.ShowPopup(popupName, _iocContainer, viewModel);
        if (_popups.Contains(popupName)) return popup;
        popup.ClosePopup(null);
        throw new TutorialOverException("it was stopped before it could speak");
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
