/*
 * Ties the battle found in the combat scene to the screen around it. InitializeAsync finds the
 * BattleSceneSetup, listens to it and injects it, StartState starts the battle, and FinalizeAsync
 * leaves it. In between, the events of the battle switch the buttons on and off, and the handlers
 * of pause, auto battle and glossary pass the player's wishes on. What follows a resolved battle
 * is left to the derived class.
 */
namespace Corvel.States;

/// <summary>The screen around a battle: it starts the battle of the scene, halts it, and sees what comes after it.</summary>
public abstract class BaseCombatStateController : CorvelViewControllerBase
{
    const string CombatScene = "Combat";
    const string PauseMenuPopupName = "PauseMenu";
    const string GlossaryPopupName = "BattleGlossary";

    [Setting] TimeScaleController _timeScaleController = null!;

    /// <summary>They answer only while nothing moves.</summary>
    [Setting] List<Canvas> _raycastersToDisableDuringAnimations = [];

    /// <summary>They answer from the first move to the end of the battle.</summary>
    [Setting] List<Canvas> _additionalRaycastersToDisableAtEndOfCombat = [];
    [Setting] Canvas _pauseMenuButtonRaycaster = null!;

    BattleUiViewModel _viewModel = new();
    bool _glossaryPopupOpen;
    CancellationTokenRegistration _endOfSession;

    protected BattleSceneSetup BattleSceneSetup { get; private set; } = null!;

    // --- The battle comes and goes ---

    public override async Task InitializeAsync()
    {
        _viewModel = new();
        // The handlers below change this very object, so the view has to be given it before the
        // base sets the screen up.
        OverrideViewModel(_viewModel);
        await base.InitializeAsync();
        BattleSceneSetup = SceneObjectExtensions.GetSceneByName(CombatScene).Roots.ToArray().GetComponentInChildren<BattleSceneSetup>()
            ?? throw new ArgumentNullException(nameof(BattleSceneSetup));
        BattleSceneSetup.BattleResolvedCallback += OnBattleResolved;
        BattleSceneSetup.BattleStarted += () => EnableFullStateHudInput(true);
        BattleSceneSetup.BattleEnding += () => EnableFullStateHudInput(false);
        BattleSceneSetup.InputEnabled += EnableLimitedStateHudInput;
        IocContainer.Inject(BattleSceneSetup);
        // A new start takes the services away long before it comes to the scene.
        _endOfSession = StateMachine.GetCancellationToken().Register(BattleSceneSetup.Leave);
        // Input stays off until the battle reports its start.
        EnableFullStateHudInput(false);
    }

    public override void StartState()
    {
        base.StartState();
        BattleSceneSetup.StartBattleAsync().Forget();
    }

    /// <summary>
    /// Nothing here is awaited, so leaving the screen never waits for popups to close or for the
    /// base to finish.
    /// </summary>
    public override Task FinalizeAsync()
    {
        base.FinalizeAsync().Forget();
        foreach (var page in new[] { PauseMenuPopupName, GlossaryPopupName }) PopupController.ClosePopupAsync(page, CancellationToken.None).Forget();
        // The pause menu may still be open with time at zero, and the next screen must not inherit
        // that.
        _timeScaleController.ResetTimeScale();
        BattleSceneSetup.BattleResolvedCallback -= OnBattleResolved;
        _endOfSession.Dispose();
        BattleSceneSetup.Leave();
        return Task.CompletedTask;
    }

    protected abstract Task CheckBattleResolvedAsync();

    void OnBattleResolved() => CheckBattleResolvedAsync().Forget();

    // --- The buttons ---

    /// <summary>Stops time while the menu is open. A first tap only closes an open explanation.</summary>
    public async Task OpenPausePopupAsync(OpenPausePopupCommand command)
    {
        // The rule is asked first, so where pausing is forbidden a tap closes nothing either.
        if (!IsPauseAllowed() || TryBlockStateHudClick()) return;
        _timeScaleController.SetZeroTimeScale();
        try
        {
            await OpenPopupAsync(PauseMenuPopupName, new PausePopupViewModel(Player));
        }
        finally
        {
            // In the finally block, so that time runs again even when opening the menu fails.
            _timeScaleController.ResetTimeScale();
        }
    }

    public void HandleStartAutoBattlerClientCommand(StartAutoBattlerClientCommand command)
    {
        // The order counts: auto battle is only tried when neither the tap was used up nor the
        // glossary is open, and the view changes only if it did start.
        if (!TryBlockStateHudClick() && !_glossaryPopupOpen && BattleSceneSetup.TryStartAutoBattle())
            _viewModel.AutoBattlerPaused = false;
    }

    public void HandlePauseAutoBattlerClientCommand(PauseAutoBattlerClientCommand command)
    {
        if (!TryBlockStateHudClick() && BattleSceneSetup.TryPauseAutoBattle()) _viewModel.AutoBattlerPaused = true;
    }

    public async Task HandleOpenGlossaryPopupClientCommandAsync(OpenGlossaryPopupClientCommand command)
    {
        if (TryBlockStateHudClick() || _glossaryPopupOpen) return;
        // Set before the wait, so a second tap meanwhile opens no second glossary and auto battle
        // cannot be started behind it.
        _glossaryPopupOpen = true;
        try
        {
            await OpenPopupAsync(GlossaryPopupName, null);
        }
        finally
        {
            _glossaryPopupOpen = false;
        }
    }

    public bool TryBlockStateHudClick() => BattleSceneSetup.TryBlockStateHudClick();

    /// <summary>Follows the turns. The pause menu can stay at hand, except where a clock runs.</summary>
    public void EnableLimitedStateHudInput(bool enable)
    {
        foreach (var canvas in _raycastersToDisableDuringAnimations) canvas.TakesInput = enable;
        // With the feature unlocked and no club boss, the button is left as it is, whether input
        // is switched on or off. In the other cases it follows the turns.
        if (!Player.IsFeatureUnlocked(FeatureUnlock.MidAnimationsPauseMenu) || Player.IsCurrentMissionClubBoss)
            _pauseMenuButtonRaycaster.TakesInput = enable;
    }

    public void EnableFullStateHudInput(bool enable)
    {
        EnableLimitedStateHudInput(enable);
        foreach (var canvas in _additionalRaycastersToDisableAtEndOfCombat) canvas.TakesInput = enable;
    }

    bool IsPauseAllowed()
    {
        var features = CommandPipeline.GetFeatureUnlockProvider().Definitions;
        // Pausing is allowed unless a rule says no: a missing definition, a missing rule or a
        // result of null all pass, and only false forbids it.
        return !features.TryGetValue(FeatureUnlock.BattlePausePopup, out var pause) || !pause.HasAvailabilityRule
            || ExpressionEvaluator.Evaluate(pause.AvailabilityRule!) is not false;
    }
}
