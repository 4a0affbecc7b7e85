/*
 * Asks in a popup, then revives by a command that does not tell whom it chose, so health before
 * and after is compared to name the one who woke. Any answer but true returns Cancelled before a
 * command has run.
 */
namespace Corvel.UI.Adventure;

/// <summary>A kettle fire: somebody who has fallen gets up again.</summary>
public sealed class ReviveStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var stats = context.CampaignProgress.CharacterStatsProvider;
        var question = new AdventureReviveViewModel(context.GetCharacters(), stats, context.Localization);
        if (await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.ReviveStepConfirmationPopupName, question, token) is not true)
            return StepExecutionResult.Cancelled;
        AudioComponentBase.PlaySound("SFX_Heal");
        // The list must be filled before the command; a lazy query would run after it and miss
        // whoever has just been revived.
        var fallen = context.GetCharacters().Where(hero => stats.GetNormalizedCharacterHealthByRefId(hero.RefId) == 0).ToList();
        context.CommandPipeline.ExecuteCommand(new ReviveRandomAdventureCharacterCommand(context.CampaignProgress));
        // If nobody had fallen there is no notification, yet the step is completed all the same.
        if (fallen.Find(hero => stats.GetNormalizedCharacterHealthByRefId(hero.RefId) > 0) is { } woken)
            context.Notifications.Show("Adventure.Notification.Woken", context.Localization.Get(woken.DisplayNameKey!));
        context.CommandPipeline.ExecuteCommand(new CompleteAdventureReviveStepCommand(targetNode.Id, context.CampaignProgress, context.Player));
        return StepExecutionResult.Executed;
    }
}
