/*
 * Maps the type of a step to a new strategy that plays it, all of them built on the one shared
 * context. The step controller asks here again for each step it runs, so a strategy carries no
 * state of its own from one step to the next.
 */
namespace Corvel.UI.Adventure;

/// <summary>Knows how each kind of step is played.</summary>
public sealed class AdventureStepExecutionFactory(StepExecutionContext context)
{
    /// <summary>
    /// A type without an arm throws before anything of the step has run, so a new NodeStepType
    /// needs its line here before a node can use it.
    /// </summary>
    public IStepExecutionStrategy GetNodeExecutionStrategy(NodeStepType nodeStepType) => nodeStepType switch
    {
        NodeStepType.StartBattle => new BattleStepExecutionStrategy(context),
        NodeStepType.ShowDialog => new DialogStepExecutionStrategy(context),
        NodeStepType.EndCampaign => new EndCampaignExecutionStrategy(context),
        NodeStepType.SetStage => new SetStageStepExecutionStrategy(context),
        NodeStepType.ClaimReward => new ClaimRewardStepExecutionStrategy(context),
        NodeStepType.Heal => new HealStepExecutionStrategy(context),
        NodeStepType.Revive => new ReviveStepExecutionStrategy(context),
        NodeStepType.AcquireRelic => new AcquireRelicStepExecutionStrategy(context),
        NodeStepType.Ally => new GetAllyStepExecutionStrategy(context),
        NodeStepType.PuzzleTrigger => new PuzzleTriggerStepExecutionStrategy(context),
        NodeStepType.StartQuest => new StartQuestStepExecutionStrategy(context),
        NodeStepType.CameraZoomIn => new CameraZoomInExecutionStrategy(context),
        NodeStepType.ScheduledUnlock => new ScheduledUnlockStepExecutionStrategy(context),
        NodeStepType.RevealHiddenArea => new RevealHiddenAreaStepStrategy(context),
        NodeStepType.AreaScheduledUnlock => new AreaScheduledUnlockStepExecutionStrategy(context),
        _ => throw new InvalidOperationException($"No execution strategy found for node type {nodeStepType}"),
    };
}
