namespace Corvel.UI;

/// <summary>
/// The base of every screen: what all of them need at hand, the way to other screens, and the messages that any of them may
/// have to show.
/// </summary>
public abstract partial class CorvelViewControllerBase : NodraStateController
{
    const string MessagePopup = "MessagePopup";

    readonly TaskCompletionSource _destroyed = new();
    string? _exclusiveActionName;

    [Inject]
    protected PlayerModel Player { get; private set; } = null!;

    [Inject]
    protected ICharacterProvider CharacterProvider { get; private set; } = null!;

    [Inject]
    public ILocalizationProvider Localization { get; private set; } = null!;

    [Inject]
    protected CommandPipeline CommandPipeline { get; private set; } = null!;

    /// <summary>Answers the rules of the game's configuration.</summary>
    [Inject]
    protected ExpressionEvaluator ExpressionEvaluator { get; private set; } = null!;

    [Inject]
    protected IClientAnalyticsManager ClientAnalytics { get; private set; } = null!;

    [Inject]
    protected IAvailabilityResolverModel AvailabilityResolver { get; private set; } = null!;

    /// <summary>Sees the world behind the screens.</summary>
    [Inject(optional: true)]
    protected Camera? OrthoCamera { get; private set; }

    [Inject(optional: true)]
    TransitionManager? TransitionManager { get; set; }

    /// <summary>How the screen before gives way to one that is entered from here.</summary>
    [Inject(optional: true)]
    Transition? Transition { get; set; }

    /// <summary>Set from <see cref="InitializeAsync"/> on.</summary>
    protected GameDataContainer GameData { get; private set; } = null!;

    /// <summary>Needed only by screens that show things of the world.</summary>
    [Setting]
    protected Canvas? ViewCanvas { get; set; }

    public override Task InitializeAsync()
    {
        GameData = CommandPipeline.GetGameData();
        return base.InitializeAsync();
    }

    /// <summary>What explains things of this screen goes with it.</summary>
    public override Task FinalizeAsync()
    {
        Tooltips?.CloseAllTooltips();
        return base.FinalizeAsync();
    }

    /// <summary>Shows the present values of the view model.</summary>
    public void Bind() => DataContext?.Bind();

    protected void SetupCanvasCamera() => ViewCanvas?.WorldCamera = OrthoCamera;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _destroyed.SetResult();
    }

    // --- To other screens ---

    public override async Task PrepareChangeStateAsync(CommandStateChangeType commandStateChangeType)
    {
        if (commandStateChangeType == CommandStateChangeType.Enter && TransitionManager is not null && Transition is not null)
            await TransitionManager.InitializeTransitionAsync(null, null, Transition, screenshot: true);
        await Loop.NextFrame();
    }

    public override async Task ChangeStateAsync(ChangeStateCommand command)
    {
        await base.ChangeStateAsync(command);
        if (TransitionManager is not null) await TransitionManager.StartTransitionAsync(null, null, screenshot: false);
    }

    public Task OpenStateAsync(params IEnumerable<string> routeArgs) => OpenStateAsyncWithParameters(routeArgs, []);

    public Task OpenStateAsyncWithParameters(IEnumerable<string> routeArgs, IEnumerable<KeyValuePair<string, string>> parameters)
    {
        var routing = new StateRouting();
        foreach (var stateId in routeArgs) routing.WithPath(stateId);
        foreach (var (key, value) in parameters) routing.WithParameter(key, value);
        return StateMachine.GoToStateAsync(routing);
    }

    /// <summary>Shows what somebody can become. From there the player leafs through all of them.</summary>
    protected Task PreviewAsync(CharacterDefinition character, IEnumerable<CharacterDefinition> all) =>
        ChangeStateAsync(new("CharacterPreviewState", CommandStateChangeType.Enter, data: new Carousel<CharacterDefinition>(all, character)));

    // --- One thing at a time ---

    /// <summary>What the player has asked for is under way, and nothing else begins meanwhile.</summary>
    public bool IsActing => _exclusiveActionName is not null;

    /// <summary>Runs the action unless another one is running on this screen.</summary>
    /// <returns>True when the screen went away before the action had ended.</returns>
    protected async Task<bool> TryRunExclusiveActionAsync(Func<Task> action, string? actionName = null)
    {
        actionName ??= action.Method.Name;
        if (_exclusiveActionName is { } running)
        {
            Log.Trace(() => $"Blocked action '{actionName}' from running. Action '{running}' still running.");
            return false;
        }
        _exclusiveActionName = actionName;
        try
        {
            var task = action();
            if (await Task.WhenAny(task, _destroyed.Task) != task) return true;
            await task;
            return false;
        }
        finally
        {
            _exclusiveActionName = null;
        }
    }

    /// <summary>Until no popup is on its way to the light or away from it.</summary>
    public static async Task WaitForPopupTransitions(CancellationToken cancelToken)
    {
        while (PopupController.TransitionActive)
        {
            cancelToken.ThrowIfCancellationRequested();
            await Loop.NextFrame();
        }
    }

    // --- Messages ---

    /// <summary>Shows the texts of two keys until the player closes them.</summary>
    public Task ShowErrorPopup(string titleKey, string messageKey) =>
        OpenPopupAsync(MessagePopup, new MessagePopupData(Localization.Get(titleKey), Localization.Get(messageKey)));

    /// <summary>Says how long something still takes, and counts down meanwhile.</summary>
    protected Task ShowWaitAsync(string titleKey, string messageKey, long end)
    {
        return OpenPopupAsync(MessagePopup, new MessagePopupData(Localization.Get(titleKey), "") { Follow = CountDown });

        string CountDown() => Localization.Get(messageKey, TimerFormatter.GetFormattedText(TimeSpan.FromMilliseconds(end - CommandPipeline.Time), Localization));
    }

    /// <summary>A small mishap, or good news, that nobody has to close.</summary>
    protected void Tell(string textKey, params object[] values) => Toast?.Show(Localization.Get(textKey, values));

    public void ShowFeatureUnlockDescription(FeatureUnlockDescriptionClientCommand command)
    {
        AudioComponentBase.PlaySound("SFX_DoorLocked");
        var feature = CommandPipeline.GetFeatureUnlockProvider().GetDefinition(command.Feature);
        // No mission opens what is shut for everybody.
        var reason = Player.AvailabilityResolver.IsFeatureMasterEnabled(command.Feature) ? feature.HowToUnlock : "FeatureUnlock.Locked.Closed";
        OpenPopup(MessagePopup, new MessagePopupData(Localization.Get("FeatureUnlock.Title.Locked"), Localization.Get(reason), "", "-"));
    }
}
