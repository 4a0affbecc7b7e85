namespace Corvel.UI.Adventure;

/// <summary>The shelf of books. A touch on one tells what is in it, or what is still needed, and opens it.</summary>
public sealed class AdventureCampaignSelectionViewControllerComponent : Component, IAdventureViewControllerComponent
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] ICorvelPopupController _popupController = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] IViewStateChanger _viewStateChanger = null!;
    [Inject] CampaignInitializer _campaignInitializer = null!;
    [Inject] CampaignShelf _shelf = null!;

    [Setting] DataContext _dataContext = null!;

    CampaignSelectionViewModel? _viewModel;
    bool _isCampaignCardClickBeingHandled;

    public Task InitializeAsync()
    {
        _iocContainer.Inject(_dataContext);
        Show();
        return Task.CompletedTask;
    }

    public Task ResumeStateAsync()
    {
        // Without its documents the moor was never opened.
        if (_viewModel is not null) Show();
        return Task.CompletedTask;
    }

    public Task FinalizeAsync() => Task.CompletedTask;

    public void HandleClientCommand(AdventureClientCommand command)
    {
        if (command is OpenAdventureInfoClientCommand) OpenAsync(AdventureConstants.InfoPopupName, new EmptyViewModel()).Forget();
        else if (command is CampaignCardClickedClientCommand clicked) HandleCampaignCardClickedAsync(clicked).Forget();
    }

    /// <summary>The fair goes when it is over, also while somebody looks at it.</summary>
    protected override void OnUpdate()
    {
        if (_viewModel?.EventCampaignCard is { } fair && _pipeline.Time >= fair.EndTime) Show();
    }

    void Show() => _dataContext.Initialize(_viewModel = _shelf.CreateViewModel());

    async Task HandleCampaignCardClickedAsync(CampaignCardClickedClientCommand clicked)
    {
        if (_isCampaignCardClickBeingHandled || _viewModel!.CampaignCards.FirstOrDefault(card => card.CampaignId == clicked.CampaignId) is not { } card) return;
        _isCampaignCardClickBeingHandled = true;
        try
        {
            var wish = await InteractAsync(card);
            if (wish == CampaignCardInteractionResult.None) return;
            if (card.IsEventCampaign) await _campaignInitializer.InitializeEventCampaign(card.EventCampaignId, card.CampaignId);
            else await _campaignInitializer.InitializePowerGatedCampaign(card.CampaignId);
            var controller = _iocContainer.GetRequiredSingleton<ICampaignController>();
            if (wish == CampaignCardInteractionResult.Restart) controller.RestartCampaign();
            else if (controller.Campaign.CampaignStarted) controller.ContinueAdventure();
            else controller.StartAdventure();
            // What was refused has been reported; there is no land to show then.
            if (controller.Campaign.CampaignStarted) await _viewStateChanger.ChangeViewStateAsync(ViewState.Map);
        }
        finally
        {
            _isCampaignCardClickBeingHandled = false;
        }
    }

    async Task<CampaignCardInteractionResult> InteractAsync(CampaignCardViewModel card)
    {
        switch (card.CardState)
        {
            case CampaignCardState.ComingSoon:
                return CampaignCardInteractionResult.None;
            case CampaignCardState.Locked:
                var needed = card.IsEventCampaign ? _shelf.Messages.ResolveEventCampaignMessage(card.EventCampaignId)
                    : string.Join("\n\n", _shelf.Messages.ResolvePowerGatedCampaignMessages(card.CampaignId, _shelf.GetRequirements()));
                await _popupController.ShowPopupAsync(AdventureConstants.MessagePopupName, _iocContainer, new MessagePopupData(_localization.Get(AdventureConstants.UnlockRequirementsTitleKey), needed));
                return CampaignCardInteractionResult.None;
            default:
                var details = _shelf.GetDetails(card).CampaignDetails;
                var book = new CampaignDetailsPopupViewModel(card, _definitionProvider.GetCampaignDefinition(card.CampaignId)!, details, _shelf.GetAreaUnlockTimes(details), _localization);
                return await OpenAsync(AdventureConstants.CampaignDetailsPopupName, book) as CampaignCardInteractionResult? ?? CampaignCardInteractionResult.None;
        }
    }

    Task<object?> OpenAsync(string popup, IViewModel viewModel) =>
        _popupController.ShowPopupAndWaitUntilClosedAsync(popup, _stateMachine.GetCancellationToken(), _iocContainer, viewModel);
}
