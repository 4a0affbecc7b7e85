/*
 * Pays the final reward of one event into the player's inventory and marks the quest as claimed.
 * The constructor stores references and the event id; Execute resolves them, judges the tasks
 * against the inventory's blackboard, and builds the items from the event's definition. Each check
 * throws before anything is received, so a refused claim leaves both inventory and quest as they
 * were.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>The player takes the reward for all tasks of an event.</summary>
public sealed class ClaimEventQuestFinalRewardsCommand : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestListModel;
    [JsonProperty] string _eventId = "";
    [JsonProperty] ModelRef<PlayerInventory>? _inventory;

    public ClaimEventQuestFinalRewardsCommand() { }

    public ClaimEventQuestFinalRewardsCommand(IEventQuestListModel eventQuestListModel, string eventId, PlayerInventory inventory)
    {
        eventId.ThrowIfNullOrEmpty(nameof(eventId));
        _eventQuestListModel = eventQuestListModel.ToRef();
        _eventId = eventId;
        _inventory = inventory.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventory.GetRequired();
        var quest = _eventQuestListModel.GetRequired().GetEventQuestModel(_eventId);
        if (!quest.AllTasksCompleted(inventory.AsBlackboard()))
            throw new InvalidOperationException("Trying to claim a Not completed Event Quest reward with id " + _eventId);
        if (quest.Claimed)
            throw new InvalidOperationException("Trying to claim an already claimed Event Quest reward with id " + _eventId);
        var rewards = context.GetEventData().GetEventQuestWithId(_eventId).Definition.Rewards;
        rewards.ThrowIfNull("Trying to claim empty final rewards for event quests " + _eventId);
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(rewards!, context.ContentManager, context.ModelService));
        // Comes last, so that an exception while the rewards are looked up or built leaves the
        // quest unclaimed.
        quest.SetClaimed(true);
    }
}
