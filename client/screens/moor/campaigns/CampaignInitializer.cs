namespace Corvel.UI.Adventure;

/// <summary>
/// Makes ready what the moor needs of the player's model: its content when it is entered for the first time, a progress for each
/// campaign, and the one campaign that the player opens, which is saved apart and read only then.
/// </summary>
public sealed class CampaignInitializer
{
    const string Content = "JsonAdventureData";

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IAdventureModel _adventureModel = null!;
    [Inject] PlayerModel _player = null!;

    bool _isContentReady;

    /// <summary>Call it each time the moor is entered: campaigns may have opened, and fairs begun, while the player was elsewhere.</summary>
    public async Task PrepareAsync()
    {
        if (!_isContentReady)
        {
            await _commandPipeline.LoadContentAsync(Content, Content, CancellationToken.None);
            _commandPipeline.ExecuteCommand(new RegisterAdventureAbilitiesCommand(_player));
            _commandPipeline.ExecuteCommand(new RegisterAdventureDependenciesCommand(_player));
            _isContentReady = true;
        }
        if (_definitionProvider.GetPowerGatedCampaignDefinitions().Any(campaign => !_adventureModel.CampaignProgress.ContainsKey(campaign.CampaignDefinitionId)))
            _commandPipeline.ExecuteCommand(new CreateAdventureCampaignProgressModelsCommand(_adventureModel));
        await CreateEventCampaignIfNeededAsync();
    }

    public Task InitializePowerGatedCampaign(string campaignId) => OpenAsync(
        new PowerGatedCampaignController(campaignId), () => LoadAsync(_adventureModel.CampaignProgress[campaignId]));

    public Task InitializeEventCampaign(string eventCampaignId, string campaignId) => OpenAsync(
        new EventCampaignController(eventCampaignId, campaignId), LoadEventCampaignAsync);

    /// <summary>The game may have been closed amid a fight: the campaign that was open is opened again.</summary>
    /// <returns>False when there is none.</returns>
    public async Task<bool> ReopenAsync()
    {
        if (_iocContainer.GetSingleton<ICampaignController>() is not null) return true;
        if (_adventureModel.CurrentCampaignId is not { } id) return false;
        await PrepareAsync();
        if (_adventureModel.CampaignProgress.ContainsKey(id)) await InitializePowerGatedCampaign(id);
        else if (_adventureModel.CurrentEventCampaignId is { } eventId) await InitializeEventCampaign(eventId, id);
        return _iocContainer.GetSingleton<ICampaignController>() is not null;
    }

    async Task OpenAsync(CampaignController controller, Func<Task> loadAsync)
    {
        await loadAsync();
        _iocContainer.Inject(controller);
        _iocContainer.RegisterSingleton<ICampaignController>(controller, allowOverWrite: true);
        controller.RehydrateCampaign();
        controller.ConsumeInboundSupportActions();
        _iocContainer.RegisterSingleton(new QuestNotificationStorage(controller.Campaign.QuestList), allowOverWrite: true);
    }

    async Task CreateEventCampaignIfNeededAsync()
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.AdventureEventCampaigns)) return;
        var now = _commandPipeline.Time;
        if (!_definitionProvider.HasOngoingEventCampaignDefinition(now)) return;
        if (_adventureModel.CurrentEventCampaignId == _definitionProvider.GetOngoingEventCampaignDefinition(now).Id) return;
        // The last event's team is dismissed with it, so its campaign must be there.
        if (_adventureModel.CurrentEventCampaignId is not null) await LoadEventCampaignAsync();
        _commandPipeline.ExecuteCommand(new CreateEventCampaignCommand(_adventureModel, _player.AvailabilityResolver, _player, _player.TeamSelection));
    }

    async Task LoadAsync(DynamicModelRef<CampaignProgressModel> campaign) => Complete(await _commandPipeline.LoadDynamicModelAsync(campaign));

    async Task LoadEventCampaignAsync() => Complete((await _commandPipeline.LoadDynamicModelAsync(_adventureModel.EventCampaignContainer!)).CampaignProgress);

    void Complete(CampaignProgressModel campaign) =>
        _commandPipeline.ExecuteCommand(new InitializeCampaignProgressModelNonSerializedDependenciesCommand(campaign, _player.BrenmoorHeroModel!));
}

/// <summary>Remembers which quests the player has been told about, so that each is announced once.</summary>
public sealed class QuestNotificationStorage(ICampaignQuestListModel quests)
{
    readonly HashSet<string> _notifiedQuestIds = [.. quests.QuestProgresses.Where(static quest => quest.QuestCompleted).Select(static quest => quest.Id)];

    /// <returns>True when at least one of them is new.</returns>
    public bool RegisterNotificationShownForQuests(IEnumerable<string> questIds)
    {
        var before = _notifiedQuestIds.Count;
        _notifiedQuestIds.UnionWith(questIds);
        return _notifiedQuestIds.Count > before;
    }
}
