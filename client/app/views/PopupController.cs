namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Stands at the root of every popup: shows it, hands back its result, and knows which popups are on the move.</summary>
public class PopupController : DataContextViewController
{
    const double LongestWait = 2;

    static readonly PerWorld<PopupMotions> Motions = new();

    Popup? _popup;
    Guid _popupId;
    TaskCompletionSource<object?>? _taskCompletionSource;
    CancellationTokenRegistration _cancellationTokenRegistration;
    object? _popupResult;

    // --- All popups ---

    /// <summary>Called each time a popup starts to show.</summary>
    public static Action? OnShowPopup { get => Motions.Current.OnShowPopup; set => Motions.Current.OnShowPopup = value; }

    /// <summary>Called each time a popup is closed.</summary>
    public static Action? OnHidePopup { get => Motions.Current.OnHidePopup; set => Motions.Current.OnHidePopup = value; }

    public static bool TransitionActive => ShowTransitionActive || HideTransitionActive;

    public static bool ShowTransitionActive => Motions.Current.Showing.Count > 0;

    public static bool HideTransitionActive => Motions.Current.Hiding.Count > 0;

    /// <summary>One that the player has to deal with first.</summary>
    public static bool IsAnyPopupOpen => Popups.Visible.Exists(popup => popup.Get<PopupController>() is not { HoldsPlayer: false });

    public static bool IsPopupOpen(params string[] popupNames) => Popups.Visible.Exists(popup => popupNames.Contains(popup.Name));

    /// <summary>Opens a popup as soon as no other is on its way out.</summary>
    /// <param name="viewModel">None: the popup takes its view model from the container, if there is one.</param>
    public static async Task<PopupController> ShowPopup(string popupName, IocContainer? iocContainer, IViewModel? viewModel)
    {
        if (viewModel is not null && iocContainer is null)
            throw new InvalidOperationException("IocContainer is required when ViewModel is provided");
        var id = Guid.NewGuid();
        var motions = Motions.Current;
        motions.Showing.Add(id);
        Popup? popup = null;
        try
        {
            await WaitUntilNoneIsHiding();
            popup = await Popups.CreateAsync(popupName);
            var controller = popup.Get<PopupController>()
                ?? throw new InvalidOperationException($"Popup {popupName} does not have a PopupController at popup root.");
            (controller._popup, controller._popupId) = (popup, id);
            popup.ShowMotion.Finished += () => motions.Showing.Remove(id);
            motions.OnShowPopup?.Invoke();
            popup.Show();
            if (iocContainer is not null)
            {
                iocContainer.Inject(controller);
                controller.InitializeDataContext(viewModel);
            }
            controller.InitializePopup();
            return controller;
        }
        catch
        {
            // Otherwise everything that waits for popups would wait for ever.
            motions.Showing.Remove(id);
            popup?.Owner.DestroyNow();
            throw;
        }
    }

    /// <summary>Closes the first popup of this name, if one is open, and waits until it is gone.</summary>
    public static Task ClosePopupAsync(string popupName, CancellationToken cancelToken)
    {
        if (Popups.Visible.Find(popup => popup.Name == popupName) is not { } popup) return Task.CompletedTask;
        var controller = popup.Get<PopupController>()
            ?? throw new InvalidOperationException($"Popup with the name {popupName} does not contain a PopupController at popup root.");
        return controller.CloseAsync(cancelToken);
    }

    /// <summary>Closes the first open popup with a controller of this class, if there is one, and waits until it is gone.</summary>
    public static Task ClosePopupAsync<T>(CancellationToken cancelToken) where T : PopupController
    {
        foreach (var popup in Popups.Visible)
            if (popup.Get<T>() is { } controller) return controller.CloseAsync(cancelToken);
        return Task.CompletedTask;
    }

    static async Task WaitUntilNoneIsHiding()
    {
        var start = Time.UnscaledNow;
        while (HideTransitionActive)
        {
            var waited = Time.UnscaledNow - start;
            if (waited >= LongestWait)
                throw new InvalidOperationException(
                    $"PopupController tried to wait for approximately {waited:0.0} seconds. \n Another popup transition is currently executing onHide plexa events.");
            await Loop.NextFrame();
        }
    }

    // --- This popup ---

    /// <summary>What lies below waits until it is closed. A speech that takes no touches holds nobody.</summary>
    public virtual bool HoldsPlayer => true;

    public bool PopupClosing => Motions.Current.Hiding.Contains(_popupId);

    /// <summary>Makes the task that ends with the popup: with its result, or cancelled together with the token.</summary>
    public Task<object?> InitializeTaskCompletion(CancellationToken cancellationToken)
    {
        _taskCompletionSource = new();
        _cancellationTokenRegistration.Dispose();
        _cancellationTokenRegistration = cancellationToken.Register(CancelPopup);
        return _taskCompletionSource.Task;
    }

    /// <summary>None before <see cref="InitializeTaskCompletion"/>.</summary>
    public Task<object?>? GetCloseTask() => _taskCompletionSource?.Task;

    /// <summary>The popup shows its view model now; derived popups set up the rest here.</summary>
    public virtual void InitializePopup()
    {
    }

    public void HandlePopupClose(ClosePopupCommand command) => ClosePopup(command.Data);

    /// <summary>Hides the popup and hands back the result. A popup that is closing already goes on doing so.</summary>
    public virtual void ClosePopup(object? result)
    {
        if (_popup is not { IsAlive: true } popup || PopupClosing) return;
        _popupResult = result;
        Motions.Current.Hiding.Add(_popupId);
        OnHidePopup?.Invoke();
        // Paper that was heard coming is heard going.
        if (Get<PlayAudioEvent>() is not null) AudioComponentBase.PlaySound("SFX_PopupCloses");
        popup.HideMotion.Finished += HandlePopupFinishedClosingEvent;
        popup.Hide();
    }

    /// <summary>Takes the popup away at once; there is no result.</summary>
    public virtual void CancelPopup()
    {
        if (_popup is not { IsAlive: true } popup) return;
        popup.HideMotion.Finished -= HandlePopupFinishedClosingEvent;
        Motions.Current.Hiding.Add(_popupId);
        popup.Hide(instant: true);
        CompleteAndDestroy(isCanceled: true);
    }

    protected override void OnDestroyed()
    {
        if (_popupId == Guid.Empty)
            throw new InvalidOperationException(
                $"PopupController {GetType()} destroyed before _popupId was set. This is not allowed because it could break transition tracking.");
        Motions.Current.Hiding.Remove(_popupId);
        Motions.Current.Showing.Remove(_popupId);
        _cancellationTokenRegistration.Dispose();
    }

    void HandlePopupFinishedClosingEvent()
    {
        Motions.Current.Hiding.Remove(_popupId);
        CompleteAndDestroy(isCanceled: false);
    }

    void CompleteAndDestroy(bool isCanceled)
    {
        if (isCanceled) _taskCompletionSource?.TrySetCanceled();
        else _taskCompletionSource?.TrySetResult(_popupResult);
        Owner.Destroy();
    }

    /// <summary>Closes this popup and waits until it is gone.</summary>
    protected async Task CloseAsync(CancellationToken cancelToken)
    {
        var closed = GetCloseTask() ?? InitializeTaskCompletion(cancelToken);
        ClosePopup(null);
        await closed;
    }

    /// <summary>Another popup takes the place of this one.</summary>
    protected async Task CloseAndShowAsync(string popupName, IViewModel viewModel)
    {
        var services = IocContainer;
        await CloseAsync(CancellationToken.None);
        await ShowPopup(popupName, services, viewModel);
    }
}
