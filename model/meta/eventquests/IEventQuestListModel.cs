namespace Corvel.Model.EventQuests;

/// <summary>The player's quests of the events that run.</summary>
public interface IEventQuestListModel : IModel
{
    IReadOnlyList<EventQuestModel> EventList { get; }

    EventQuestModel GetEventQuestModel(string eventQuestId);

    EventQuestModel AddNewEventQuest(string eventQuestId, IModelManager modelManager);

    /// <summary>Its tasks have to be cleared before.</summary>
    void RemoveEventQuest(string eventQuestId);
}
