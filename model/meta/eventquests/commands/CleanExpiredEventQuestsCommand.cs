/*
 * Removes the quests whose event has expired at the command's time. The steps for one quest have a
 * fixed order: missed rewards go out while it still has its tasks, then the tasks are cleared, and
 * only then does it leave the list, as RemoveEventQuest demands.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Ends quests whose event is over. What was earned and not taken comes by post.</summary>
public sealed class CleanExpiredEventQuestsCommand(
    IEventQuestListModel eventQuestsListModel,
    PlayerInventory inventory,
    IEventRuleBrokerModel eventRuleBrokerModel,
    InboxModel inboxModel) : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel = eventQuestsListModel?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory = inventory?.ToRef();
    [JsonProperty] ModelRef<InboxModel>? _inboxModel = inboxModel?.ToRef();
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBrokerModel = eventRuleBrokerModel?.ToRef();

    public CleanExpiredEventQuestsCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (list, content) = (_eventQuestsListModel.GetRequired(), context.GetEventData());
        // ToList copies the matches before the loop starts, because the body removes quests from
        // the list that the query reads.
        foreach (var quest in list.EventList.Where(quest => content.GetEventQuestWithId(quest.EventId).HasExpired(context.Time)).ToList())
        {
            EventQuestsHelper.SendMissedRewards(quest, context, _playerInventory.GetRequired(), _inboxModel.GetRequired());
            quest.ClearTaskModels(context.ModelService, _eventRuleBrokerModel.GetRequired());
            list.RemoveEventQuest(quest.EventId);
        }
    }
}
