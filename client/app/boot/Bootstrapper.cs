namespace Corvel;

using static Orlend.Sdk.Analytics.Client.BootSequenceEventStatus;

/// <summary>
/// Starts the game, and starts it anew when it cannot go on. It lives until the program ends; everything that belongs to one
/// session is made by the boot sequence and goes with the next reload.
/// </summary>
public sealed partial class Bootstrapper : StateMachineContainer, IReloadGame, IApplicationReload
{
    const int TargetFrameRate30 = 30;
    const int TargetFrameRate60 = 60;

    /// <summary>The base fonts, and the languages that players may choose.</summary>
    [Setting] LanguageConfiguration _fontConfiguration = null!;

    [Setting] SaveNotice _saveNotice = null!;
    [Setting] LineNotice _lineNotice = null!;

    // --- For as long as the program runs ---

    BootstrapperAnalytics _bootstrapperAnalytics = null!;
    FontProvider _fontProvider = null!;
    AddressableResourceService? _resourceService;
    readonly Housekeeper _housekeeper = new();

    // --- For one session ---

    CommandPipeline? _commandPipeline;
    PlayerModel? _player;
    ClientStorageService? _storage;

    /// <summary>What the session began with, if it plays without a game service.</summary>
    ChosenSave? _save;

    /// <summary>The save has been read, and the rules have made its player ready to play.</summary>
    bool _isPlayerReady;

    /// <summary>The session before could not begin with its save, and this has taken its place. There until the player has been told.</summary>
    SavedGame? _copy;

    ScreensTransitionTracker? _screensTransitionTracker;

    /// <summary>Ends when the title page is there: from then on a reload need not wait for the boot.</summary>
    TaskCompletionSource? _initialLoadCompletionSource;

    /// <summary>There while the game service has not answered yet.</summary>
    TaskCompletionSource? _loginCompletionSource;

    /// <summary>There is no line, nobody is let in, or the disk refuses, and the player has been told.</summary>
    bool _isShutOut;

    ClockWatch _clockWatch = new();

    /// <summary>Everything is there, the player has been told what became of their save, and only PLAY is missing.</summary>
    bool _isReadyToPlay;

    /// <summary>The start is over, and the player goes where they like.</summary>
    bool _hasEntered;

    public IocContainer IocContainer { get; private set; } = new();

    /// <summary>Followed once, as soon as the player is in the game and in no fight. In a lesson it is dropped.</summary>
    public string Link { get; set; } = "";

    internal TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Leaves what lies on top, as its own way out does. False on the title page, which only the program can leave.</summary>
    public bool GoBack()
    {
        if (StateMachine?.GetCurrentState() is not { Nested: true } && !PopupController.IsAnyPopupOpen) return false;
        WayOut.Take();
        return true;
    }

    protected override void OnStart() => StartAsync().Forget();

    protected override void OnUpdate()
    {
        _saveNotice.Show(_storage?.Failure, IocContainer);
        _lineNotice.Show(_commandPipeline?.WaitsForLine == true, IocContainer);
        _housekeeper.Watch(StateMachine?.GetCurrentState()?.Id);
        if (_hasEntered && Link.Length > 0) FollowLink();
        if (_isPlayerReady && _clockWatch.IsSetBack(Clock.GetUtcNow()) && IsAtHome) StartAnewInQuiet();
    }

    /// <summary>On the title page, on the map or in the town nothing is lost by a new start, if the disk has it.</summary>
    bool IsAtHome => _storage?.Failure is null && StateMachine?.GetCurrentState()?.Id switch
    {
        "MainState" => _isReadyToPlay,
        "StoryState" or "BrenmoorState" => _hasEntered,
        _ => false,
    };

    /// <summary>Many machines set their clock soon after they are switched on: nobody loses a fight or a page for it.</summary>
    void StartAnewInQuiet() => QuietGate.Of(StateMachine!).OpenAsync(
        QuietOrder.Notice, nameof(StartAnewInQuiet), IocContainer.GetSingleton<MetaVfxManager>(), () => IsAtHome, ReloadGameAsync, StateMachine!.GetCancellationToken()).Forget();

    void FollowLink()
    {
        if (StateMachine is not { ChangingState: false } || StateMachine.GetCurrentState()?.Id is not { } screen || screen == "CombatState" || screen.EndsWith("ResultsState", StringComparison.Ordinal))
            return;
        var link = Link;
        Link = "";
        if (_player!.IsFeatureUnlocked(FeatureUnlock.ExternalDeepLinks))
            DeeplinkHandler.HandleDeeplinkUrl(link, IocContainer);
    }

    protected override void OnAppPause(bool paused) => _bootstrapperAnalytics?.LogEvent(paused ? "AppToBackground" : "AppToForeground", None);

    protected override void OnAppQuit() => _bootstrapperAnalytics?.LogEvent("AppQuit", None);

    protected override void OnDestroyed() => _fontProvider?.Dispose();

    async Task StartAsync()
    {
        // Whoever loads this scene hands it the clock and the link first.
        await Loop.NextFrame();
        GameWindow.TargetFrameRate = TargetFrameRate30;
        _bootstrapperAnalytics = new(Clock);
        _fontProvider = new(this, _fontConfiguration);
        Log.Info($"{AppInfo.Identifier} {AppInfo.Version}");

        _bootstrapperAnalytics.LogEvent("LoadGameAsync", Start);
        await LoadGameAsync();
        _bootstrapperAnalytics.LogEvent("LoadGameAsync", End);
        _bootstrapperAnalytics.FirstFullBootSequenceComplete();
    }
}
