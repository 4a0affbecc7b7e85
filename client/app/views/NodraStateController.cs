namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The controller of one state, at the root of the view that the state shows.</summary>
public class NodraStateController : DataContextViewController, IApplicationStateController
{
    /// <summary>A view that has come this far takes touches.</summary>
    const float ReadyProgress = .9f;

    StateSceneLoader? _sceneLoader;
    View? _uiView;
    IViewModel? _overriddenViewModel;
    bool _finalized;

    /// <summary>Set while the state is active, and afterwards until it is entered again.</summary>
    protected IApplicationStateContext? StateContext { get; private set; }

    /// <summary>The next entry shows this view model instead of the state's data.</summary>
    public void OverrideViewModel(IViewModel data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _overriddenViewModel = data;
    }

    // --- As the state machine calls them ---

    public virtual async Task PrepareAsync(IApplicationStateContext stateContext)
    {
        StateContext?.StateMachine.ExitState -= HandleExitState;
        StateContext = stateContext;
        stateContext.StateMachine.ExitState += HandleExitState;
        _finalized = false;

        _uiView = Get<View>();
        _uiView?.ProgressChanged -= OnVisibilityChanged;
        _uiView?.ProgressChanged += OnVisibilityChanged;
        _sceneLoader = Get<StateSceneLoader>();
        if (_sceneLoader is null) return;
        IocContainer.Inject(_sceneLoader);
        await _sceneLoader.LoadScenesAsync(stateContext.State);
        await Loop.NextFrame();
    }

    public virtual Task InitializeAsync()
    {
        var viewModel = _overriddenViewModel ?? StateContext!.Data as IViewModel;
        _overriddenViewModel = null;
        InitializeDataContext(viewModel);
        return Task.CompletedTask;
    }

    public override void StartState()
    {
        if (!IsOnTheWay) ResumeState();
    }

    /// <summary>The state is on top: for the first time, or again after the one above it was left.</summary>
    public virtual void ResumeState() => DataContext?.Bind();

    public virtual object? GetDataForState(IApplicationState newState, StateRouting? routing) => null;

    public virtual async Task FinalizeAsync()
    {
        StateContext?.StateMachine.ExitState -= HandleExitState;
        if (_sceneLoader is not null) await _sceneLoader.UnloadScenesAsync(StateContext!.State);
        // A view stays complete until it is out of sight.
        if (_uiView is null) FinalizeDataContext();
    }

    public virtual Task UnloadAsync() => Task.CompletedTask;

    // --- As the view calls them ---

    /// <summary>A view that is on its way out asks for nothing any more.</summary>
    public override Task ChangeStateAsync(ChangeStateCommand command) =>
        Get<View>() is { IsVisible: false } ? Task.CompletedTask : base.ChangeStateAsync(command);

    protected override void OnDestroyed()
    {
        StateContext?.StateMachine.ExitState -= HandleExitState;
        FinalizeDataContext();
    }

    void OnVisibilityChanged(float progress)
    {
        if (_uiView?.Get<Canvas>() is { } canvas) canvas.TakesInput = _uiView.IsVisible || progress > ReadyProgress;
        if (progress == 0) FinalizeDataContext();
    }

    /// <summary>The player has asked for a screen above this one.</summary>
    protected bool IsOnTheWay => IsPassedBy(StateContext?.Routing);

    void HandleExitState(string fromStateId, string toStateId)
    {
        if (!IsPassedBy(StateContext!.StateMachine.CurrentRouting) && StateContext.Position == 0) ResumeState();
    }

    /// <summary>The way leads on to another state.</summary>
    bool IsPassedBy(StateRouting? routing) => routing is not null && routing.RoutePath.LastOrDefault() != StateContext!.State.Id;

    void FinalizeDataContext()
    {
        if (_finalized) return;
        _finalized = true;
        DataContext?.FinalizeView();
    }
}
