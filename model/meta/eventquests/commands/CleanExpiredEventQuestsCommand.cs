namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Ends quests whose event is over. What was earned and not taken comes by post.</summary>
public sealed class CleanExpiredEventQuestsCommand : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel;
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory;
    [JsonProperty] ModelRef<InboxModel>? _inboxModel;
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBrokerModel;

    public CleanExpiredEventQuestsCommand() { }

    public CleanExpiredEventQuestsCommand(
        IEventQuestListModel eventQuestsListModel, PlayerInventory inventory, IEventRuleBrokerModel eventRuleBrokerModel, InboxModel inboxModel)
    {
        _eventQuestsListModel = eventQuestsListModel.ToRef();
        _playerInventory = inventory.ToRef();
        _eventRuleBrokerModel = eventRuleBrokerModel.ToRef();
        _inboxModel = inboxModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var (list, content) = (_eventQuestsListModel.GetRequired(), context.GetEventData());
        foreach (var quest in list.EventList.Where(quest => content.GetEventQuestWithId(quest.EventId).HasExpired(context.Time)).ToList())
        {
            EventQuestsHelper.SendMissedRewards(quest, context, _playerInventory.GetRequired(), _inboxModel.GetRequired());
            quest.ClearTaskModels(context.ModelService, _eventRuleBrokerModel.GetRequired());
            list.RemoveEventQuest(quest.EventId);
        }
    }
}
