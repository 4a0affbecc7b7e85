/*
 * Resets the one campaign whose saved model was lost, found by the reference id of that model. The
 * event campaign is tried first, then the power-gated ones.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>The disk has lost what was saved of one campaign. It begins anew; everything else that the player has stays.</summary>
public sealed class ClearLostCampaignCommand(IAdventureModel adventureModel, ITeamSelectionStorage teamSelectionStorage, long lostModelId) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage = teamSelectionStorage?.ToRef();
    [JsonProperty] long _lostModelId = lostModelId;

    public ClearLostCampaignCommand() : this(null!, null!, 0) { }

    public override void Execute(ModelCommandContext context)
    {
        var (adventure, teams) = (_adventureModel.GetRequired(), _teamSelectionStorage.GetRequired());
        // Without an event campaign the left side is null, which equals no id, so the search goes
        // on below. There First throws if no campaign has the id; otherwise its dictionary key
        // names the campaign to reset.
        if (adventure.EventCampaignContainer?.RefId == _lostModelId)
            adventure.ResetEventCampaign(context.ModelService, teams);
        else
            adventure.ResetPowerGatedCampaign(context.ModelService, teams, adventure.CampaignProgress.First(campaign => campaign.Value.RefId == _lostModelId).Key);
    }
}
