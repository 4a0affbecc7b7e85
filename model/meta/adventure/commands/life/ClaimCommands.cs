namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>Pays for a campaign in which nothing is left to be done, once.</summary>
public sealed class ClaimCampaignCompletionRewardCommand : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;
    [JsonProperty] ModelRef<ICampaignRewardsModel>? _rewardsModel;
    [JsonProperty] ModelRef<PlayerInventory>? _inventoryModel;

    public ClaimCampaignCompletionRewardCommand() { }

    public ClaimCampaignCompletionRewardCommand(
        IAdventureModel adventureModel,
        ICampaignProgressModel campaignProgressModel,
        ICampaignRewardsModel rewardsModel,
        PlayerInventory inventoryModel)
    {
        _adventureModel = adventureModel.ToRef();
        _campaignProgressModel = campaignProgressModel.ToRef();
        _rewardsModel = rewardsModel.ToRef();
        _inventoryModel = inventoryModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var id = campaign.CampaignDefinitionId;
        if (!campaign.IsCompleted())
            throw new InvalidOperationException(
                $"Can't claim campaign-completion reward for campaign {id}. Campaign is not completed.");
        var rewards = _rewardsModel.GetRequired();
        if (rewards.IsRewardClaimedFromCampaignCompletion())
            throw new InvalidOperationException(
                $"Can't claim campaign-completion reward for campaign {id}. Reward is already claimed.");
        _inventoryModel.Grant(context.GetAdventureData().GetCampaignDefinition(id)!.CompletionReward!, context);
        rewards.SetRewardClaimedFromCampaignCompletion();
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
