namespace Corvel.Model.Adventure;

/// <summary>The player's adventure campaigns, and which of them is being played.</summary>
public interface IAdventureModel : IModel
{
    /// <summary>By the id of the campaign. They are saved apart from the player, so each must be loaded before it is played.</summary>
    IReadOnlyDictionary<string, DynamicModelRef<CampaignProgressModel>> CampaignProgress { get; }

    /// <summary>Null while no event has been opened; loaded like a campaign.</summary>
    DynamicModelRef<CampaignContainerModel>? EventCampaignContainer { get; }

    /// <summary>Null while the event's campaign is not loaded.</summary>
    CampaignProgressModel? EventProgressModel { get; }

    CampaignDetailsModel? EventCampaignDetailsModel { get; }

    IAllyInventory? EventAllyInventory { get; }

    /// <summary>Null when no campaign is being played.</summary>
    string? CurrentCampaignId { get; }

    /// <summary>The event, not its campaign.</summary>
    string? CurrentEventCampaignId { get; }

    SupportStorage SupportStorage { get; }

    /// <summary>Null while it is not loaded; fails when there is none.</summary>
    CampaignProgressModel? GetPowerGatedCampaignProgressModel(string campaignDefinitionId);

    CampaignProgressModel GetCurrentCampaignProgressModel();

    IAllyInventory GetCurrentCampaignAllyInventory();

    CampaignDetailsModel GetCampaignDetailsModel(string campaignDefinitionId);

    IAllyInventory GetAllyInventory(string campaignDefinitionId);

    void SetCurrentCampaign(string campaignDefinitionId, CampaignType campaignType);

    void SaveCurrentCampaignDetails();

    void SavePowerGatedCampaignDetails(string campaignDefinitionId);

    void SaveCurrentEventCampaignDetails();

    /// <summary>Adds the campaigns that the player does not have yet.</summary>
    void InitializeCampaignProgressModels(
        IAdventureDefinitionProvider definitionProvider, CampaignProgressModelFactory progressFactory, IModelManager modelManager);

    void StartCampaign(string campaignId, CampaignStarter campaignStarter);

    void RestartCampaign(string campaignId, CampaignProgressModelRestartInitializer campaignInitializer);

    /// <summary>Puts the event's campaign in the place of the last event's, which must be loaded.</summary>
    void ConstructEventCampaignModels(
        EventCampaignDefinition eventCampaign, CampaignProgressModelFactory progressFactory, IModelManager modelManager);

    void StartEventCampaign(string campaignId, CampaignStarter campaignStarter);

    void RestartEventCampaign(CampaignProgressModelRestartInitializer campaignInitializer);

    void ResetEventCampaign(IModelManager modelManager, ITeamSelectionStorage teamSelectionStorage);

    void ResetPowerGatedCampaign(IModelManager modelManager, ITeamSelectionStorage teamSelectionStorage, string campaignId);
}
