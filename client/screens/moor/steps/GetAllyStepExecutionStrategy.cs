/*
 * Lets the player choose one of the allies stored for a step and adds the choice to the campaign
 * by its index. The candidates are resolved only when the step has none yet, so after a closed
 * popup, which returns Cancelled, the next visit shows the stored ones.
 */
namespace Corvel.UI.Adventure;

/// <summary>A tent with people who are lost, of whom one can come along. Put off, the same ones wait.</summary>
public sealed class GetAllyStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var campaign = context.CampaignProgress;
        if (!campaign.HasAllySelectionsForStep(step.StepId))
            context.CommandPipeline.ExecuteCommand(new ResolveAllySelectionsCommand(context.Player, context.AdventureModel, campaign.CampaignDefinitionId, targetNode.Id));
        var levels = context.IocContainer.GetRequiredSingleton<ICharacterLevelResolver>();
        // The index given to a card comes back as the choice, so the stored order must be kept:
        // the third ally is 2 here, in the command and in the list when its title is read.
        var cards = campaign.GetAllySelectionsForStep(step.StepId).Select((ally, i) => new HeroOptionViewModel(ally, i, levels.GetCharacterLevel(ally), context.Localization)).ToList();
        if (await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.GetAllyStepConfirmationPopupName, new OptionSelectionViewModel(cards), token) is not int chosen)
            return StepExecutionResult.Cancelled;
        context.CommandPipeline.ExecuteCommand(new AddSelectedAllyAtIndexToCampaignCommand(context.AdventureModel, context.Player, targetNode.Id, chosen));
        context.Notifications.Show("Adventure.Notification.Ally", cards[chosen].Title);
        return StepExecutionResult.Executed;
    }
}
