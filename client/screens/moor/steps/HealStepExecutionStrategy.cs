/*
 * Asks in a popup that shows the characters' health, and on a yes heals them and completes the
 * step. Any other answer returns Cancelled before either command, so the camp is still there
 * later.
 */
namespace Corvel.UI.Adventure;

/// <summary>A camp: everybody who can stand mends.</summary>
public sealed class HealStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var question = new AdventureHealthViewModel(context.GetCharacters(), context.CampaignProgress.CharacterStatsProvider, context.Localization);
        if (await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.HealStepConfirmationPopupName, question, token) is not true)
            return StepExecutionResult.Cancelled;
        AudioComponentBase.PlaySound("SFX_Campfire");
        // This command is given no node, so the step is completed by the one after it.
        context.CommandPipeline.ExecuteCommand(new HealAdventureCharactersCommand(context.CampaignProgress));
        context.CommandPipeline.ExecuteCommand(new CompleteAdventureHealStepCommand(targetNode.Id, context.CampaignProgress, context.Player));
        return StepExecutionResult.Executed;
    }
}
