namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Draws the tasks of every event that has begun, and lets them count.</summary>
public sealed class InitializeEventQuestsCommand : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel;
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory;
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolverModel;
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBrokerModel;

    public InitializeEventQuestsCommand() { }

    public InitializeEventQuestsCommand(
        IEventQuestListModel eventQuestsListModel,
        PlayerInventory inventory,
        IAvailabilityResolverModel availabilityResolverModel,
        IEventRuleBrokerModel eventRuleBrokerModel)
    {
        _eventQuestsListModel = eventQuestsListModel.ToRef();
        _playerInventory = inventory.ToRef();
        _availabilityResolverModel = availabilityResolverModel.ToRef();
        _eventRuleBrokerModel = eventRuleBrokerModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var (list, inventory) = (_eventQuestsListModel.GetRequired(), _playerInventory.GetRequired());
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
