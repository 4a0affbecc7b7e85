namespace Corvel.UI.Adventure;

/// <summary>
/// Sees to it that the player has a progress for each campaign. Each is saved apart, and read when its book is opened.
/// </summary>
public sealed class AdventureController
{
    [Inject] IAdventureModel _adventureModel = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAdventureDefinitionProvider _adventureDefinitionProvider = null!;
    [Inject] PlayerModel _player = null!;

    /// <summary>The shelf shows also those that are locked.</summary>
    public void CreatePowerGatedCampaignModelsIfNeeded()
    {
        if (_adventureDefinitionProvider.GetPowerGatedCampaignDefinitions().Any(campaign => !_adventureModel.CampaignProgress.ContainsKey(campaign.CampaignDefinitionId)))
            _commandPipeline.ExecuteCommand(new CreateAdventureCampaignProgressModelsCommand(_adventureModel));
    }

    /// <summary>A fair may have begun while the player was elsewhere.</summary>
    public async Task CreateEventCampaignModelsIfNeededAsync()
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.AdventureEventCampaigns)) return;
        var now = _commandPipeline.Time;
        if (!_adventureDefinitionProvider.HasOngoingEventCampaignDefinition(now)) return;
        if (_adventureModel.CurrentEventCampaignId == _adventureDefinitionProvider.GetOngoingEventCampaignDefinition(now).Id)
            return;
        // The last event is paid and its team dismissed, so its campaign must be there. Content may have forgotten it by now.
        if (_adventureModel.CurrentEventCampaignId is not null) await _commandPipeline.LoadDynamicModelAsync(_adventureModel.EventCampaignContainer!);
        _commandPipeline.ExecuteCommand(new CreateEventCampaignCommand(_adventureModel, _player.AvailabilityResolver, _player, _player.TeamSelection));
    }

    public async Task LoadPowerGatedCampaignDynamicModelAsync(string campaignDefinitionId) =>
        InitializeNonSerializedDependencies(await _commandPipeline.LoadDynamicModelAsync(_adventureModel.CampaignProgress[campaignDefinitionId]));

    public async Task LoadEventCampaignDynamicModelAsync() =>
        InitializeNonSerializedDependencies((await _commandPipeline.LoadDynamicModelAsync(_adventureModel.EventCampaignContainer!)).CampaignProgress);

    void InitializeNonSerializedDependencies(CampaignProgressModel progressModel) =>
        _commandPipeline.ExecuteCommand(new InitializeCampaignProgressModelNonSerializedDependenciesCommand(progressModel, _player.BrenmoorHeroModel!));
}
