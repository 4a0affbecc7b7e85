/*
 * Hosts the two pages of the moor and switches between them. InitializeAsync prepares the campaign
 * models, chooses the first page and builds it; ResumeState then shows it. A switch leaves the old
 * page, builds the new one and shows it, falling back to the shelf if the land fails to open.
 * Commands and door popups go to the page that CurrentState names, and only after it has been
 * shown.
 */
namespace Corvel.UI.Adventure;

/// <summary>The moor: a shelf of books, and the land inside the one that is open.</summary>
public sealed class AdventureViewController : CorvelViewControllerBase, IViewStateChanger
{
    [Inject] AdventureController _adventureController = null!;
    [Inject] AdventureFirstVisitStrategy _firstVisitStrategy = null!;
    [Inject] CampaignInitializer _campaignInitializer = null!;

    [Setting] AdventureCampaignSelectionViewControllerComponent _campaignSelectionComponent = null!;
    [Setting] AdventureMapViewControllerComponent _mapComponent = null!;
    [Setting] SceneObject _campaignSelectionStateRoot = null!;
    [Setting] SceneObject _mapStateRoot = null!;

    /// <summary>
    /// _isOpen holds from the end of InitializeAsync to the start of FinalizeAsync. _isChanging
    /// keeps ResumeState from showing a page that is half built, and _handleClientCommands drops
    /// commands until ShowCurrentAsync has run.
    /// </summary>
    bool _isOpen, _isChanging, _handleClientCommands;

    public ViewState CurrentState { get; private set; }

    IAdventureViewControllerComponent Current => CurrentState == ViewState.Map ? _mapComponent : _campaignSelectionComponent;

    public override async Task InitializeAsync()
    {
        // Comes before any campaign model is created, because it registers the adventure's
        // abilities and dependencies. Once it has succeeded, later visits pass through it at once.
        await _firstVisitStrategy.ExecuteAsync();
        OverrideViewModel(new EmptyViewModel());
        await base.InitializeAsync();
        if (!Player.IsFeatureUnlocked(FeatureUnlock.Adventure)) OpenStateAsync("MetaState", "BrenmoorState").Forget();
        _adventureController.CreatePowerGatedCampaignModelsIfNeeded();
        await _adventureController.CreateEventCampaignModelsIfNeededAsync();
        // Registered ahead of the two injections below, so that a page asking for
        // IViewStateChanger receives this screen. Overwriting is allowed because an earlier visit
        // may have left its own registration.
        IocContainer.RegisterSingleton<IViewStateChanger>(this, allowOverWrite: true);
        IocContainer.Inject(_campaignSelectionComponent);
        IocContainer.Inject(_mapComponent);
        // Whoever comes back from a fight sees the land again, unless another fair has taken the place of theirs.
        CurrentState = StateContext!.Data is ViewState.Map && await _campaignInitializer.ReopenAsync()
            && IocContainer.GetRequiredSingleton<ICampaignController>().Campaign.CampaignStarted ? ViewState.Map : ViewState.CampaignSelection;
        await Current.InitializeAsync();
        _isOpen = true;
    }

    public override void ResumeState()
    {
        base.ResumeState();
        // A book that is being opened shows itself when its land is there.
        if (!_isChanging) ShowCurrentAsync().Forget();
    }

    public override async Task FinalizeAsync()
    {
        _isOpen = _handleClientCommands = false;
        await base.FinalizeAsync();
        await Current.FinalizeAsync();
    }

    public void ChangeViewState(ViewState viewState) => ChangeViewStateAsync(viewState).Forget();

    /// <summary>Whoever asked for it may have left the moor meanwhile; then nothing opens behind the next screen.</summary>
    public async Task ChangeViewStateAsync(ViewState viewState)
    {
        if (!_isOpen) return;
        (_isChanging, _handleClientCommands) = (true, false);
        try
        {
            await Current.FinalizeAsync();
            // Current follows this value, so it may change only between the two calls: set
            // earlier, the new page would be finalized and the old one never left.
            CurrentState = viewState;
            await Current.InitializeAsync();
        }
        catch (Exception error) when (viewState == ViewState.Map)
        {
            // The shelf is always there.
            await ChangeViewStateAsync(ViewState.CampaignSelection);
            // Reached after the nested call has put the shelf in place. A cancelled opening is no
            // error to the player, so it brings no popup.
            if (_isOpen && error is not OperationCanceledException)
                OpenPopup(AdventureConstants.MessagePopupName, new MessagePopupData(Localization.Get("Adventure.Map.Error.Title"), Localization.Get("Adventure.Map.Error.Text")));
            // Tells an awaiting caller that the land did not open. It also skips the
            // ShowCurrentAsync at the end, which the nested call has already run for the shelf.
            throw;
        }
        finally
        {
            // Has to happen after a failure too, or ResumeState would go on skipping the page.
            _isChanging = false;
        }
        await ShowCurrentAsync();
    }

    public void HandleAdventureClientCommand(AdventureClientCommand command)
    {
        if (_handleClientCommands) Current.HandleClientCommand(command);
    }

    protected override Task OpenDoorPopupAsync(string popupName) => _handleClientCommands ? Current.OpenPopupAsync(popupName) : Task.CompletedTask;

    async Task ShowCurrentAsync()
    {
        Pointers.Current.LetSecondClickPass();
        _campaignSelectionStateRoot.SetActive(CurrentState == ViewState.CampaignSelection);
        _mapStateRoot.SetActive(CurrentState == ViewState.Map);
        // Set before the page resumes, so commands already reach it while ResumeStateAsync is
        // still running.
        _handleClientCommands = true;
        await Current.ResumeStateAsync();
    }
}
