namespace Corvel.UI.Adventure;

/// <summary>The shelf of books. A touch on one tells what is in it, or what is still needed, and opens it.</summary>
public sealed class AdventureCampaignSelectionViewControllerComponent : Component, IAdventureViewControllerComponent
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] IViewStateChanger _viewStateChanger = null!;
    [Inject] CampaignInitializer _campaignInitializer = null!;
    [Inject] CampaignCardInteractionHandler _campaignCardInteractionHandler = null!;
    [Inject] CampaignShelf _shelf = null!;
    [Inject] AdventureController _adventureController = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;

    [Setting] DataContext _dataContext = null!;

    CampaignSelectionViewModel? _viewModel;
    bool _isCampaignCardClickBeingHandled;

    /// <summary>When the next fair begins; at first nobody has looked yet.</summary>
    long _nextFair;

    public Task InitializeAsync()
    {
        _iocContainer.Inject(_dataContext);
        Show();
        return Task.CompletedTask;
    }

    public Task ResumeStateAsync()
    {
        // Without its documents the moor was never opened.
        if (_viewModel is null) return Task.CompletedTask;
        Show();
        if (_shelf.EndedCampaignId is { } ended) HandleCampaignCardClickedAsync(new() { CampaignId = ended }).Forget();
        _shelf.EndedCampaignId = null;
        return Task.CompletedTask;
    }

    public Task FinalizeAsync() => Task.CompletedTask;

    public void HandleClientCommand(AdventureClientCommand command)
    {
        if (command is CampaignCardClickedClientCommand clicked) HandleCampaignCardClickedAsync(clicked).Forget();
    }

    public Task OpenPopupAsync(string popupName) => _iocContainer.ShowPopupAndWaitUntilClosedAsync(
        popupName, new AdventureInfoPopupViewModel(AdventureInfoPopupState.CampaignSelection), _stateMachine.GetCancellationToken());

    /// <summary>Fairs come and go in their time, also while somebody looks at the shelf. One that has begun while the player was on a land comes now.</summary>
    protected override void OnUpdate()
    {
        if (_viewModel is null) return;
        if (_pipeline.Time >= _nextFair) BeginFairAsync().Forget();
        else if (_viewModel.EventCampaignCard is { } fair && _pipeline.Time >= fair.EndTime) Show();
    }

    async Task BeginFairAsync()
    {
        var now = _pipeline.Time;
        _nextFair = _definitionProvider.EventCampaignDefinitions.Select(fair => fair.StartDate).Where(start => start > now).DefaultIfEmpty(long.MaxValue).Min();
        await _adventureController.CreateEventCampaignModelsIfNeededAsync();
        Show();
    }

    void Show() => _dataContext.Initialize(_viewModel = _shelf.CreateViewModel());

    async Task HandleCampaignCardClickedAsync(CampaignCardClickedClientCommand clicked)
    {
        if (_isCampaignCardClickBeingHandled || _viewModel!.CampaignCards.FirstOrDefault(card => card.CampaignId == clicked.CampaignId) is not { } card)
            return;
        _isCampaignCardClickBeingHandled = true;
        try
        {
            var wish = await _campaignCardInteractionHandler.InteractWithCampaignCardAsync(card);
            while (wish == CampaignCardInteractionResult.OpenNextBook && _shelf.FindNextBook() is { } next)
                wish = await _campaignCardInteractionHandler.InteractWithCampaignCardAsync(card = next);
            await HandleCampaignOperationAsync(card, wish);
        }
        finally
        {
            _isCampaignCardClickBeingHandled = false;
        }
    }

    async Task HandleCampaignOperationAsync(CampaignCardViewModel card, CampaignCardInteractionResult wish)
    {
        if (wish == CampaignCardInteractionResult.None) return;
        // Only fairs have an end, and this one may have come while its page was read.
        if (card.IsEventCampaign && _pipeline.Time >= card.EndTime)
        {
            Show();
            return;
        }
        if (card.IsEventCampaign) await _campaignInitializer.InitializeEventCampaign(card.EventCampaignId, card.CampaignId);
        else await _campaignInitializer.InitializePowerGatedCampaign(card.CampaignId);
        var controller = _iocContainer.GetRequiredSingleton<ICampaignController>();
        if (wish == CampaignCardInteractionResult.Restart) controller.RestartCampaign();
        else if (controller.Campaign.CampaignStarted) controller.ContinueAdventure();
        else controller.StartAdventure();
        // What was refused has been reported; there is no land to show then.
        if (controller.Campaign.CampaignStarted) await _viewStateChanger.ChangeViewStateAsync(ViewState.Map);
    }
}
