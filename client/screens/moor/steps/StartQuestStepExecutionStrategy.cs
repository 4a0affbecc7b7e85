/*
 * Runs the command that may start a quest, and plays the effect and the notification only if the
 * quest is in the list afterwards and was not before.
 */
namespace Corvel.UI.Adventure;

/// <summary>Somebody asks for something.</summary>
public sealed class StartQuestStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var campaign = context.CampaignProgress;
        // Must be read before the command; afterwards a new quest would pass for a known one and
        // go unannounced.
        var isKnown = campaign.QuestList.HasQuest(step.Param1);
        context.CommandPipeline.ExecuteCommand(new TryStartAdventureQuestCommand(
            context.AdventureModel, campaign.QuestList, campaign.CurrentStage.MapModel, context.Player, targetNode.Coordinates));
        if (isKnown || !campaign.QuestList.HasQuest(step.Param1)) return StepExecutionResult.Executed;
        await context.PickupQuestEffect.TriggerEffectAsync(context.TilemapCameraMovement.Camera, context.GraphVisualizer.GetTileWorldCoordinates(targetNode.Coordinates));
        context.Notifications.ShowQuestStartedNotification();
        return StepExecutionResult.Executed;
    }
}
