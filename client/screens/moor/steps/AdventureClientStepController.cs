namespace Corvel.UI.Adventure;

/// <summary>Runs what happens at a node, step after step, until one of them waits or is declined.</summary>
public sealed class AdventureClientStepController(AdventureStepExecutionFactory executionFactory)
{
    /// <returns>What came of the last step; cancelled where nothing was left to do.</returns>
    public async Task<StepExecutionResult> TriggerNextStepAsync(IAdventureNode targetNode, CancellationToken token)
    {
        var result = StepExecutionResult.Cancelled;
        while (targetNode.NodeSteps.GetCurrentStep() is { } step)
        {
            result = await executionFactory.GetNodeExecutionStrategy(step.NodeStepType).ExecuteAsync(targetNode, step, token);
            if (!step.StepCompleted || result == StepExecutionResult.Cancelled) break;
        }
        return result;
    }
}
