namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>Which rewards of a campaign have been claimed. They stay claimed when it begins anew.</summary>
public interface ICampaignRewardsModel : IModel
{
    int AvailableStepRewardCount { get; }

    int ClaimedStepRewardCount { get; }

    IReadOnlyList<ClaimedStepReward> ClaimedStepRewards { get; }

    /// <summary>Ask <see cref="IsRewardClaimedFromStep"/> first.</summary>
    void SetRewardsClaimedFromStep(string stageId, string nodeId, string stepId);

    bool IsRewardClaimedFromStep(string stageId, string nodeId, string stepId);

    void SetRewardClaimedFromCampaignCompletion();

    bool IsRewardClaimedFromCampaignCompletion();
}

public sealed record ClaimedStepReward(string StageId, string NodeId, string StepId);

/// <inheritdoc cref="ICampaignRewardsModel" />
public sealed class CampaignRewardsModel : Orlend.Sdk.ModelFramework.Model, ICampaignRewardsModel
{
    [JsonProperty]
    List<ClaimedStepReward> _claimedStepRewards = [];

    [JsonProperty]
    bool _rewardClaimedFromCampaignCompletion;

    public int AvailableStepRewardCount { get; set; }

    [JsonIgnore]
    public int ClaimedStepRewardCount => _claimedStepRewards.Count;

    [JsonIgnore]
    public IReadOnlyList<ClaimedStepReward> ClaimedStepRewards => _claimedStepRewards;

    public void Initialize(int availableRewardCount)
    {
        availableRewardCount.ThrowIfNegative(nameof(availableRewardCount));
        AvailableStepRewardCount = availableRewardCount;
    }

    public void SetRewardsClaimedFromStep(string stageId, string nodeId, string stepId) =>
        _claimedStepRewards.Add(new ClaimedStepReward(stageId, nodeId, stepId));

    public bool IsRewardClaimedFromStep(string stageId, string nodeId, string stepId) =>
        _claimedStepRewards.Contains(new ClaimedStepReward(stageId, nodeId, stepId));

    public void SetRewardClaimedFromCampaignCompletion() => _rewardClaimedFromCampaignCompletion = true;

    public bool IsRewardClaimedFromCampaignCompletion() => _rewardClaimedFromCampaignCompletion;
}
