/*
 * Shows the dialog named by Param1 and completes the step after it, so a dialog broken off by an
 * exception is played again.
 */
namespace Corvel.UI.Adventure;

/// <summary>Somebody says something.</summary>
public sealed class DialogStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        await context.IocContainer.ShowDialogAsync(step.Param1, token);
        context.CampaignController.CompleteClientOnlyStep(targetNode.Id);
        return StepExecutionResult.Executed;
    }
}
