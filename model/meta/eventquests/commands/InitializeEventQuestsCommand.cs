/*
 * Brings the quest list in line with the events available at the command's time. For each event it
 * finds the player's quest or adds one with new tasks, corrects the reset time of a recurring
 * event, and runs SetupTaskList for new and old quests alike. That last step cannot be limited to
 * new quests, because rule listeners are not saved.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Draws the tasks of every event that has begun, and lets them count.</summary>
public sealed class InitializeEventQuestsCommand(
    IEventQuestListModel eventQuestsListModel,
    PlayerInventory inventory,
    IAvailabilityResolverModel availabilityResolverModel,
    IEventRuleBrokerModel eventRuleBrokerModel) : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel = eventQuestsListModel?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory = inventory?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolverModel = availabilityResolverModel?.ToRef();
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBrokerModel = eventRuleBrokerModel?.ToRef();

    public InitializeEventQuestsCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (list, inventory) = (_eventQuestsListModel.GetRequired(), _playerInventory.GetRequired());
        // A stored reset time that has passed is kept, so that ResetRecurringEventQuestCommand can
        // still see it: with the next reset at 1000, a stored 0 or 5000 becomes 1000, while 400
        // stays.
        foreach (var data in context.GetEventData().GetAllAvailableEventQuests(_availabilityResolverModel.GetRequired(), context.Time))
        {
            var quest = list.EventList.FirstOrDefault(quest => quest.EventId == data.Id);
            if (quest is null)
            {
                quest = list.AddNewEventQuest(data.Id, context.ModelService);
                quest.CreateTaskModels(context.ModelService, context.ContentManager, inventory);
            }
            // A later moment than the coming one stems from a clock that ran ahead: new tasks would not come for years.
            if (data.IsRecurring && EventQuestsHelper.GetNextReset(data.Definition, context) is var next && (quest.ResetTimestamp == 0 || quest.ResetTimestamp > next))
                quest.SetResetTimestamp(next);
            quest.SetupTaskList(context.ModelService, context.ContentManager, inventory, _eventRuleBrokerModel.GetRequired());
        }
    }
}
