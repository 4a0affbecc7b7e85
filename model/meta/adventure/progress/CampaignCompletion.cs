namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>How much of a campaign is done, in percent: its rewards and its quests count alike.</summary>
public interface ICampaignCompletion
{
    FixedPoint GetPercentage();
}

/// <inheritdoc />
public sealed class CampaignCompletion : ICampaignCompletion
{
    [JsonProperty("RewardsModel")]
    ModelRef<ICampaignRewardsModel>? _rewardsModel;

    [JsonProperty("QuestListModel")]
    ModelRef<ICampaignQuestListModel>? _questListModel;

    public CampaignCompletion()
    {
    }

    public CampaignCompletion(ICampaignRewardsModel rewardsModel, ICampaignQuestListModel questListModel)
    {
        rewardsModel.ThrowIfNull(nameof(rewardsModel));
        questListModel.ThrowIfNull(nameof(questListModel));
        _rewardsModel = rewardsModel.ToRef();
        _questListModel = questListModel.ToRef();
    }

    public FixedPoint GetPercentage()
    {
        var rewards = _rewardsModel.GetRequired();
        var quests = _questListModel.GetRequired();
        var available = rewards.AvailableStepRewardCount + quests.AvailableQuestCount;
        return available == 0
            ? 100
            : (FixedPoint)(rewards.ClaimedStepRewardCount + quests.CompletedQuestCount) / available * 100;
    }
}
