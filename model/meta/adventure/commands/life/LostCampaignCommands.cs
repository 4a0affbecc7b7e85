namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>The disk has lost what was saved of one campaign. It begins anew; everything else that the player has stays.</summary>
public sealed class ClearLostCampaignCommand(IAdventureModel adventureModel, ITeamSelectionStorage teamSelectionStorage, long modelId) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage = teamSelectionStorage?.ToRef();
    [JsonProperty] long _modelId = modelId;

    public ClearLostCampaignCommand() : this(null!, null!, 0) { }

    public override void Execute(ModelCommandContext context)
    {
        var (adventure, teams) = (_adventureModel.GetRequired(), _teamSelectionStorage.GetRequired());
        if (adventure.FindCampaign(_modelId) is { } campaignId) adventure.ResetPowerGatedCampaign(context.ModelService, teams, campaignId);
        else adventure.ResetEventCampaign(context.ModelService, teams);
    }
}

/// <summary>An older save of one campaign has come back, and must be loaded: from now on the shelf shows it as it is.</summary>
public sealed class AcceptOlderCampaignCommand(IAdventureModel adventureModel, long modelId) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] long _modelId = modelId;

    public AcceptOlderCampaignCommand() : this(null!, 0) { }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        if (adventure.FindCampaign(_modelId) is { } campaignId) adventure.SavePowerGatedCampaignDetails(campaignId);
        else adventure.SaveCurrentEventCampaignDetails();
    }
}

public static class SavedCampaigns
{
    /// <summary>The campaign that stays and is saved as this model; none for the event's.</summary>
    public static string? FindCampaign(this IAdventureModel adventure, long modelId) =>
        adventure.CampaignProgress.FirstOrDefault(campaign => campaign.Value.RefId == modelId).Key;
}
