namespace Corvel.Transitions;

/// <summary>
/// Freezes the present screen as a picture over everything, and lets that give way when the next screen stands. One effect
/// is prepared at a time, and one runs at a time.
/// </summary>
public sealed class TransitionManager : Component
{
    /// <summary>In seconds. Some ways between screens show the picture before the change begins, and start the effect after its end.</summary>
    const float LongestPause = .5f;

    readonly Material _material = new();

    DravoConnector _dravoConnector = null!;
    IStateMachine _stateMachine = null!;
    RawImage _picture = null!;
    Transition? _transition;

    /// <summary>It lies on the graphics device, where no other thread may free it.</summary>
    Texture? _photograph;

    float _pause;

    [Inject(optional: true)] ISceneManager? _sceneManager = null;
    [Inject] ILoggingService _logger = EngineLoggingService.Instance;

    /// <summary>An effect is on.</summary>
    public bool Running { get; private set; }

    /// <summary>Makes the one manager, which outlives all scenes.</summary>
    public static TransitionManager Create(DravoConnector dravoConnector, IStateMachine stateMachine)
    {
        TransitionShaders.Register();
        var kit = SceneObject.Create("TransitionKit");
        kit.SurviveSceneLoads();
        var canvas = kit.Add<Canvas>();
        (canvas.SortingLayer, canvas.SortingOrder, canvas.TakesInput) = (SortingLayers.Names[^1], short.MaxValue, false);

        var manager = kit.Add<TransitionManager>();
        manager._picture = SceneObject.Create("Picture", kit).Add<RawImage>();
        manager._picture.Rectangle.Stretch();
        (manager._picture.Material, manager._picture.Enabled) = (manager._material, false);
        (manager._dravoConnector, manager._stateMachine) = (dravoConnector, stateMachine);
        return manager;
    }

    /// <summary>Covers the present screen with its own picture, so that what happens behind stays unseen.</summary>
    /// <param name="screenshot">Take a new picture instead of keeping the last.</param>
    public async Task InitializeTransitionAsync(IApplicationState? state, string? sceneName, Transition transition, bool screenshot)
    {
        try
        {
            _material.ShaderName = transition.ShaderName;
            if (screenshot) await TakeScreenshotAsync();
            _picture.Enabled = true;
            if (screenshot) Stage.Current.CloseCurtain(_picture.Owner);
            transition.Initialize(CreateContext(sceneName, state));
            _transition = transition;
            // The picture has taken its time already: what comes behind it begins in the next frame.
            if (screenshot) await Loop.Breathe(Loop.PageRoom);
        }
        catch (Exception exception)
        {
            // The change of screens goes on without its effect.
            Log.Error("The change of screens could not be prepared", exception);
        }
    }

    /// <summary>Plays the prepared effect, or this one when none is prepared.</summary>
    public async Task StartTransitionAsync(Transition? transition, IApplicationState? state, bool screenshot)
    {
        if (Running)
        {
            _logger.Warn(() => "Transition already running");
            return;
        }
        if (_transition is null && transition is null) return;
        try
        {
            var sceneName = state is null ? null : GetSceneNameForTransition(state.Id);
            if (_transition is null) await InitializeTransitionAsync(state, sceneName, transition!, screenshot);
            if (_transition is null) return;
            Running = true;
            await _transition.Execute(CreateContext(sceneName, state));
        }
        catch (Exception exception)
        {
            Log.Error("The change of screens could not be shown", exception);
        }
        finally
        {
            // The picture shows a screen that is gone: it is not to come back with the next change.
            (_transition, Running) = (null, false);
            TakeAway();
        }
    }

    /// <summary>Shows or hides the picture of the last screen.</summary>
    public async Task ChangeCameraVisibilityAsync(bool newVisibility)
    {
        if (!newVisibility) TakeAway();
        _picture.Enabled = newVisibility;
        await Loop.Turn();
    }

    public void CleanupTransitionRender() => _picture.Texture = null;

    /// <summary>The first scene that the state requires, if it requires any.</summary>
    public string? GetSceneNameForTransition(string stateId) =>
        _dravoConnector.StateSceneRequirements.Find(requirement => requirement.StateId == stateId && requirement.SceneNames is not [])?.SceneNames[0];

    /// <summary>The state in which the present route ends; empty without a route.</summary>
    public string GetCurrentTransitionFinalStateId() => _stateMachine.CurrentRouting?.RoutePath.LastOrDefault() ?? "";

    /// <summary>A screen that failed to come never takes the picture of the last one away.</summary>
    protected override void OnUpdate()
    {
        var isWaiting = _picture.Enabled && !Running && !_stateMachine.ChangingState;
        _pause = isWaiting ? _pause + Time.UnscaledDelta : 0;
        if (_pause < LongestPause) return;
        _transition = null;
        TakeAway();
    }

    void TakeAway()
    {
        _picture.Enabled = false;
        Stage.Current.OpenCurtain(_picture.Owner);
    }

    async Task TakeScreenshotAsync()
    {
        TakeAway();
        var taken = await Stage.Current.PhotographScreenAsync();
        if (!IsAlive)
        {
            taken.Dispose();
            return;
        }
        _photograph?.Dispose();
        _picture.Texture = _photograph = taken;
        _material.SetColor("_TintColor", Color.White);
    }

    TransitionContext CreateContext(string? sceneName, IApplicationState? state) => new(_picture, _material, _sceneManager, sceneName, state);

    protected override void OnDestroyed()
    {
        _photograph?.Dispose();
        _material.Dispose();
    }
}
