/*
 * Completes a step once the command pipeline's time has reached the unlock named by Param1; until
 * then it shows a message and returns Cancelled. The fence around an area shares all of this and
 * replaces only the completion command.
 */
namespace Corvel.UI.Adventure;

/// <summary>A fence that opens by itself, in its own time.</summary>
public class ScheduledUnlockStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    protected StepExecutionContext Context => context;

    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        // Checked once for each visit: if the time comes while the message is open, the player
        // must come again.
        if (context.AdventureDefinitionProvider.GetScheduledUnlockDefinition(step.Param1).IsUnlockTimeReached(context.CommandPipeline.Time))
        {
            ExecuteStepCompletionCommand(targetNode);
            return StepExecutionResult.Executed;
        }
        // Both texts are looked up by campaign, so a campaign with such a fence needs its own
        // title and description keys.
        var campaign = context.CampaignProgress.CampaignDefinitionId;
        await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.MessagePopupName, new MessagePopupData(
            context.Localization.Get($"Adventure.Popup.ScheduledUnlock.Title.{campaign}"), context.Localization.Get($"Adventure.Popup.ScheduledUnlock.Description.{campaign}")), token);
        return StepExecutionResult.Cancelled;
    }

    /// <summary>
    /// Called only when the time has come; an override must complete the step, or the fence stays.
    /// </summary>
    protected virtual void ExecuteStepCompletionCommand(IAdventureNode targetNode) =>
        context.CommandPipeline.ExecuteCommand(new CompleteAdventureScheduledUnlockStepCommand(targetNode.Id, context.AdventureModel, context.Player));
}

/// <summary>A fence around a whole part of the land.</summary>
public sealed class AreaScheduledUnlockStepExecutionStrategy(StepExecutionContext context) : ScheduledUnlockStepExecutionStrategy(context)
{
    protected override void ExecuteStepCompletionCommand(IAdventureNode targetNode) =>
        Context.CommandPipeline.ExecuteCommand(new CompleteAdventureAreaScheduledUnlockStepCommand(targetNode.Id, Context.AdventureModel, Context.Player));
}
