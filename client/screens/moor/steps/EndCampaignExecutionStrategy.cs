/*
 * Ends the campaign with a single command and reports Executed at once; nothing is awaited, so the
 * result comes as a finished task.
 */
namespace Corvel.UI.Adventure;

/// <summary>The far side.</summary>
public sealed class EndCampaignExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        context.CommandPipeline.ExecuteCommand(new EndAdventureCampaignCommand(context.AdventureModel, targetNode.Id, context.CampaignProgress, context.Player));
        return Task.FromResult(StepExecutionResult.Executed);
    }
}
