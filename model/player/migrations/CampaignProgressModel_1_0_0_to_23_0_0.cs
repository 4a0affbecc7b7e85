namespace Corvel.Model.Migration;

using Newtonsoft.Json.Linq;

/// <summary>Notes for every claimed reward the stage where it lay, since stages can now be played again.</summary>
public sealed class CampaignProgressModel_1_0_0_to_23_0_0() : SavedModelMigration<CampaignProgressModel>("1.0.0", "23.0.0")
{
    const string ClaimedStepRewards = "_claimedStepRewards";

    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>("RewardsModel", out var rewardsModel))
        {
            log.Info(() => "No RewardsModel found. Migrating CampaignProgressModel not needed.");
            return;
        }
        if (!rewardsModel.TryGetValue<JArray>(ClaimedStepRewards, out var rewards))
        {
            log.Info(() => "No claimed rewards found. Migrating CampaignProgressModel not needed.");
            return;
        }

        var campaignId = root.TextAt("CampaignDefinitionId");
        var invalid = new List<JObject>();
        foreach (var reward in rewards.OfType<JObject>())
        {
            if (FindStageId(root, reward, log) is not { } stageId)
            {
                invalid.Add(reward);
                continue;
            }
            reward["StageId"] = stageId;
            log.Info(() => $"Migration: Initialized StageId field in {ClaimedStepRewards} for {campaignId}.");
        }
        if (invalid.Count > 0)
        {
            invalid.ForEach(reward => reward.Remove());
            log.Info(() => $"Migration: Removed {invalid.Count} invalid {ClaimedStepRewards} from {campaignId}.");
        }
        log.Info(() => "Migration: Initialized StageId field for all _claimedStepRewards.");
    }

    static string? FindStageId(JObject root, JObject claimedReward, ILoggingService log)
    {
        if (!root.TryGetValue<JArray>("Stages", out var stages))
        {
            log.Info(() => "No stages collection found in CampaignProgressModel. Can't migrate stageId for rewards.");
            return null;
        }
        var nodeId = claimedReward.TextAt("NodeId");
        var stepId = claimedReward.TextAt("StepId");
        var stage = stages.FirstOrDefault(stage =>
            stage.TryGetValue<JArray>("MapModel._nodeGraph", out var nodes)
            && nodes.Any(node => node.TextAt("Id") == nodeId && HasRewardStep(node, stepId)));
        if (stage is null)
            log.Info(() => $"No stage found for {nodeId} and {stepId}. Can't migrate stageId for rewards.");
        return stage.TextAt("Id");
    }

    static bool HasRewardStep(JToken node, string? stepId) =>
        node.TryGetValue<JToken>("NodeSteps", out var steps)
        && steps.SelectTokens("$..Definition").Any(step =>
            step.TextAt("Id") == stepId && step.NumberAt("NodeStepType") == (long)NodeStepType.ClaimReward);
}
