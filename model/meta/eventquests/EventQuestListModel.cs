namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <inheritdoc cref="IEventQuestListModel" />
public sealed class EventQuestListModel : Orlend.Sdk.ModelFramework.Model, IEventQuestListModel
{
    [JsonProperty("_eventQuestList")]
    List<EventQuestModel> _eventQuestList = [];

    [JsonIgnore]
    public IReadOnlyList<EventQuestModel> EventList => _eventQuestList;

    public EventQuestModel GetEventQuestModel(string eventQuestId)
    {
        eventQuestId.ThrowIfNullOrEmpty(nameof(eventQuestId));
        return Find(eventQuestId) ?? throw new InvalidOperationException("Event quest model not found with  with id " + eventQuestId);
    }

    public EventQuestModel AddNewEventQuest(string eventQuestId, IModelManager modelManager)
    {
        eventQuestId.ThrowIfNullOrEmpty(nameof(eventQuestId));
        modelManager.ThrowIfNull(nameof(modelManager));
        if (Find(eventQuestId) is not null)
            throw new InvalidOperationException("Trying to create duplicate event quest  with id " + eventQuestId);
        var quest = modelManager.Create<EventQuestModel>();
        quest.SetDefinitionId(eventQuestId);
        _eventQuestList.Add(quest);
        return quest;
    }

    public void RemoveEventQuest(string eventQuestId) => _eventQuestList.RemoveAll(quest => quest.DefinitionId == eventQuestId);

    internal EventQuestModel? Find(string eventQuestId) => _eventQuestList.Find(quest => quest.DefinitionId == eventQuestId);
}
