namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>
/// A campaign at a glance, as it was when it was last played. The list of campaigns shows it, since the campaigns themselves
/// are read only when they are opened.
/// </summary>
public sealed class CampaignDetails
{
    public string CampaignId { get; set; } = null!;

    public string CurrentStageId { get; set; } = null!;

    public TileIndex CurrentTileCoordinates { get; set; }

    public bool Started { get; set; }

    /// <summary>The player has come to an end from which no way leads back to the rest.</summary>
    public bool IsOver { get; set; }

    /// <inheritdoc cref="ICampaignProgressModel.EndedStageIds" />
    public List<string> EndedStageIds { get; set; } = [];

    public FixedPoint CompletionPercentage { get; set; }

    public int AvailableQuestCount { get; set; }

    public int CompletedQuestCount { get; set; }

    /// <summary>Something that was asked for is done, and its reward not taken yet.</summary>
    public bool HasRewardsWaiting { get; set; }

    [JsonProperty("_questsSnapshots")]
    public List<QuestSnapshot> QuestsSnapshots { get; set; } = [];

    public int AvailableStepRewardCount { get; set; }

    public int ClaimedStepRewardCount { get; set; }

    [JsonProperty("_claimedStepRewards")]
    public List<RewardSnapshot> ClaimedStepRewards { get; set; } = [];

    [JsonProperty("_allies")]
    public List<AllySnapshot> Allies { get; set; } = [];

    [JsonProperty("_relicIds")]
    public List<string> RelicIds { get; set; } = [];

    [JsonProperty("_scheduledUnlocks")]
    public List<ScheduledUnlockSnapshot> ScheduledUnlocks { get; set; } = [];

    [JsonProperty("_areaScheduledUnlocks")]
    public List<ScheduledUnlockSnapshot> AreaScheduledUnlocks { get; set; } = [];

    public static CampaignDetails CreateNew(ICampaignProgressModel campaignProgress, IAllyInventory allyInventory)
    {
        campaignProgress.ThrowIfNull(nameof(campaignProgress));
        allyInventory.ThrowIfNull(nameof(allyInventory));
        var quests = campaignProgress.QuestList;
        var rewards = campaignProgress.RewardsModel;
        return new CampaignDetails
        {
            CampaignId = campaignProgress.CampaignDefinitionId,
            CurrentStageId = campaignProgress.CurrentStageId,
            CurrentTileCoordinates = campaignProgress.CurrentStage.MapModel.CurrentTile,
            Started = campaignProgress.CampaignStarted,
            IsOver = IsCut(campaignProgress),
            EndedStageIds = [.. campaignProgress.EndedStageIds],
            CompletionPercentage = campaignProgress.Completion.GetPercentage(),
            AvailableQuestCount = quests.AvailableQuestCount,
            CompletedQuestCount = quests.CompletedQuestCount,
            HasRewardsWaiting = quests.QuestProgresses.Any(static quest => quest.Claimable),
            QuestsSnapshots =
                [.. quests.QuestProgresses.Select(quest => new QuestSnapshot(quest.Id, quest.CurrentProgress, quest.QuestDefinition.RequiredProgress))],
            AvailableStepRewardCount = rewards.AvailableStepRewardCount,
            ClaimedStepRewardCount = rewards.ClaimedStepRewardCount,
            ClaimedStepRewards = [.. rewards.ClaimedStepRewards.Select(reward => new RewardSnapshot(reward.NodeId, reward.StepId))],
            Allies = [.. allyInventory.Characters.Select(ally => new AllySnapshot(ally.DefinitionId, ally.RefId, ally.Level, ally.Rarity))],
            RelicIds = [.. campaignProgress.RelicStorage.AcquiredRelics.Select(relic => relic.Id)],
            ScheduledUnlocks = GetUnlocks(campaignProgress, NodeStepType.ScheduledUnlock),
            AreaScheduledUnlocks = GetUnlocks(campaignProgress, NodeStepType.AreaScheduledUnlock),
        };
    }

    static bool IsCut(ICampaignProgressModel campaignProgress)
    {
        var map = campaignProgress.CurrentStage.MapModel;
        return campaignProgress.Stages.Count > 1 && map.GetNodesOfType(AdventureNodeType.PortalBackward).Count == 0
            && map.GetNodesOfType(AdventureNodeType.End).Any(static end => end.IsNodeCompleted);
    }

    static List<ScheduledUnlockSnapshot> GetUnlocks(ICampaignProgressModel campaignProgress, NodeStepType stepType) =>
        [.. campaignProgress.GetNodeSteps(stepType).Select(step => new ScheduledUnlockSnapshot(step.Param1, step.StepCompleted))];
}

public sealed record QuestSnapshot(string Id, int CurrentProgress, int RequiredProgress);

public sealed record RewardSnapshot(string NodeId, string StepId);

public sealed record AllySnapshot(string DefinitionId, long RefId, int Level, Rarity Rarity);

public sealed record ScheduledUnlockSnapshot(string ScheduledUnlockDefinitionId, bool IsCompleted);
