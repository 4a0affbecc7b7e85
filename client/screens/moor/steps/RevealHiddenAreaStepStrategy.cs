/*
 * Hands the area named by Param1 to the hidden areas controller together with a callback that runs
 * the reveal command, so the controller chooses the moment when the model changes, and reports
 * Executed once its task has ended.
 */
namespace Corvel.UI.Adventure;

/// <summary>A part of the land comes out of hiding.</summary>
public sealed class RevealHiddenAreaStepStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var campaign = context.CampaignProgress;
        await context.HiddenAreasController.RevealAreaAsync(step.Param1, () => context.CommandPipeline.ExecuteCommand(new RevealAreaStepCommand(
            context.AdventureModel, targetNode.Id, campaign.HiddenAreasModel, campaign.CurrentStage.MapModel, campaign, context.Player)), token);
        return StepExecutionResult.Executed;
    }
}
