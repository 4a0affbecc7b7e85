namespace Corvel.UI.Adventure;

public enum StepExecutionResult
{
    /// <summary>It is done; whether the step is complete, the step itself says.</summary>
    Executed = 0,

    /// <summary>It goes on outside the map.</summary>
    InProgress = 1,

    /// <summary>It did not happen, or the player has thought better of it.</summary>
    Cancelled = 2,
}

/// <summary>Plays one kind of step, and changes the model by commands as it should.</summary>
public interface IStepExecutionStrategy
{
    Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token);
}

/// <summary>Runs what happens at a node, step after step, until one of them waits or is declined.</summary>
public static class AdventureClientStepController
{
    static readonly Dictionary<NodeStepType, IStepExecutionStrategy> Strategies = new()
    {
        [NodeStepType.StartBattle] = new BattleStepExecutionStrategy(),
        [NodeStepType.ShowDialog] = new DialogStepExecutionStrategy(),
        [NodeStepType.EndCampaign] = new EndCampaignExecutionStrategy(),
        [NodeStepType.SetStage] = new SetStageStepExecutionStrategy(),
        [NodeStepType.ClaimReward] = new ClaimRewardStepExecutionStrategy(),
        [NodeStepType.Heal] = new HealStepExecutionStrategy(),
        [NodeStepType.Revive] = new ReviveStepExecutionStrategy(),
        [NodeStepType.AcquireRelic] = new AcquireRelicStepExecutionStrategy(),
        [NodeStepType.Ally] = new GetAllyStepExecutionStrategy(),
        [NodeStepType.PuzzleTrigger] = new PuzzleTriggerStepExecutionStrategy(),
        [NodeStepType.StartQuest] = new StartQuestStepExecutionStrategy(),
        [NodeStepType.CameraZoomIn] = new CameraZoomInExecutionStrategy(),
        [NodeStepType.ScheduledUnlock] = new ScheduledUnlockStepExecutionStrategy(),
        [NodeStepType.RevealHiddenArea] = new RevealHiddenAreaStepStrategy(),
        [NodeStepType.AreaScheduledUnlock] = new ScheduledUnlockStepExecutionStrategy(),
    };

    /// <returns>What came of the last step; cancelled where nothing was left to do.</returns>
    public static async Task<StepExecutionResult> TriggerStepsAsync(AdventureMapViewControllerComponent map, IAdventureNode node, CancellationToken token)
    {
        var result = StepExecutionResult.Cancelled;
        while (node.NodeSteps.GetCurrentStep() is { } step)
        {
            if (!Strategies.TryGetValue(step.NodeStepType, out var strategy))
                throw new InvalidOperationException($"No execution strategy found for node type {step.NodeStepType}");
            result = await strategy.ExecuteAsync(map, node, step, token);
            if (!step.StepCompleted || result == StepExecutionResult.Cancelled) break;
        }
        return result;
    }
}
