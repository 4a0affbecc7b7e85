/*
 * Completes and claims the open tasks of a quest, then pays its final reward in the same run. The
 * tasks have to come first, because IsClaimable is asked only afterwards; if it refuses, Mend
 * stops and the task rewards stay paid.
 */
namespace Corvel.Model.EventQuests;

/// <summary>Customer support finishes a whole event for the player, and pays for everything that is not paid yet.</summary>
public sealed class EventQuestsCompleteFullEventSupportCommand : EventQuestsSupportCommand
{
    public EventQuestsCompleteFullEventSupportCommand() { }

    public EventQuestsCompleteFullEventSupportCommand(PlayerModel playerModel, string eventQuestId) : base(playerModel, eventQuestId) { }

    protected override void Mend(EventQuestModel quest, PlayerInventory inventory, ModelCommandContext context)
    {
        // Claimed tasks are passed over, so that their reward is not paid twice.
        foreach (var task in quest.AvailableTaskModels.Where(task => !task.Claimed))
            CompleteAndClaim(task, inventory, context);
        if (!quest.IsClaimable(inventory.AsBlackboard(), context.ContentManager)) return;
        var rewards = context.GetEventData().GetEventQuestWithId(quest.EventId).Definition.Rewards!;
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(rewards, context.ContentManager, context.ModelService));
        quest.SetClaimed(true);
    }
}
