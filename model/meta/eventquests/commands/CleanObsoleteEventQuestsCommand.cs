namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Forgets quests that content no longer knows. It has to run before everything that looks them up there.</summary>
public sealed class CleanObsoleteEventQuestsCommand(IEventQuestListModel eventQuestsListModel) : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel = eventQuestsListModel?.ToRef();

    public CleanObsoleteEventQuestsCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (list, content) = (_eventQuestsListModel.GetRequired(), context.GetEventData());
        foreach (var quest in list.EventList.Where(quest => !content.HasEventQuestData(quest.EventId)).ToList())
            list.RemoveEventQuest(quest.EventId);
    }
}
