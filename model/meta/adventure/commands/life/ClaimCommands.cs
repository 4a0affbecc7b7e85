/*
 * Pays the completion reward of a campaign into the player's inventory. Execute lets the claim
 * through only if the progress model reports completion and the rewards model holds no earlier
 * claim, then grants the reward, records the claim and saves.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>Pays for a campaign in which nothing is left to be done, once.</summary>
public sealed class ClaimCampaignCompletionRewardCommand(
    IAdventureModel adventureModel,
    ICampaignProgressModel campaignProgressModel,
    ICampaignRewardsModel rewardsModel,
    PlayerInventory inventoryModel) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel = campaignProgressModel?.ToRef();
    [JsonProperty] ModelRef<ICampaignRewardsModel>? _rewardsModel = rewardsModel?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _inventoryModel = inventoryModel?.ToRef();

    /// <summary>
    /// The nulls pass through the ?. of the initializers and leave the references empty until a
    /// deserializer fills them.
    /// </summary>
    public ClaimCampaignCompletionRewardCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var id = campaign.CampaignDefinitionId;
        if (!campaign.IsCompleted())
            throw new InvalidOperationException(
                $"Can't claim campaign-completion reward for campaign {id}. Campaign is not completed.");
        var rewards = _rewardsModel.GetRequired();
        // Together with SetRewardClaimedFromCampaignCompletion below this makes the reward a
        // single payment: a second run of the command stops here.
        if (rewards.IsRewardClaimedFromCampaignCompletion())
            throw new InvalidOperationException(
                $"Can't claim campaign-completion reward for campaign {id}. Reward is already claimed.");
        _inventoryModel.Grant(context.GetAdventureData().GetCampaignDefinition(id)!.CompletionReward!, context);
        // Recorded after the grant, so that a grant that throws does not use up the claim.
        rewards.SetRewardClaimedFromCampaignCompletion();
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
