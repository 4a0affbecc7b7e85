/*
 * Offers the relics found for a step in a popup and turns the pick into two commands, one that
 * takes the relic and one that completes the step. The find is kept in the campaign's relic
 * storage under the step's id, so a closed popup returns Cancelled and leaves both the offer and
 * the step for the next visit.
 */
namespace Corvel.UI.Adventure;

/// <summary>A bundle with relics, of which one can be taken. Put off, it offers the same ones again.</summary>
public sealed class AcquireRelicStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var campaign = context.CampaignProgress;
        if (!campaign.RelicStorage.AreRelicsFoundForBag(step.StepId))
            context.CommandPipeline.ExecuteCommand(new FindRelicsCommand(targetNode.Id, campaign));
        // Each card also tells how many of the same relic the player holds already.
        var cards = campaign.RelicStorage.GetRelicsFoundForBag(step.StepId)
            .Select((relic, i) => new RelicOptionViewModel(
                context.AdventureDefinitionProvider.GetRelicDefinition(relic.Id), i, context.Localization, campaign.RelicStorage.AcquiredRelics.Count(found => found == relic), isOffered: true));
        // Anything but an int counts as declined.
        if (await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.ChooseRelicPopupName, new OptionSelectionViewModel([.. cards]), token) is not int chosen)
            return StepExecutionResult.Cancelled;
        context.CommandPipeline.ExecuteCommand(new AcquireRelicCommand(context.AdventureModel, (ChosenRelicIndex)chosen, targetNode.Id, campaign));
        context.CommandPipeline.ExecuteCommand(new CompleteAcquireRelicStepCommand(targetNode.Id, campaign, context.Player));
        return StepExecutionResult.Executed;
    }
}
