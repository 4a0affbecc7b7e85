namespace Corvel.Model;

using Corvel.Model.Ged;
using Corvel.Model.Ged.Events;

/// <summary>The events of the game, found by id and by what is open to a player.</summary>
[ContentTypeProvider("EventData", "JsonEventData", "JsonEventData", typeof(EventDataContainer), false)]
public sealed class EventDataProvider : IEventDataProvider
{
    readonly OrderedDictionary<string, EventHubDefinition> eventHubDefinitions;
    readonly OrderedDictionary<string, TokenEventDefinition> tokenEventDefinitions;
    readonly OrderedDictionary<string, EventQuestsDefinition> eventQuestDefinitions;
    readonly List<IEventHubItem> eventHubItems;

    public EventDataProvider(EventDataContainer container)
    {
        eventHubDefinitions = container.EventHubDefinitions.ToOrderedDictionary(definition => definition.Id);
        tokenEventDefinitions = container.TokenEventDefinitions.ToOrderedDictionary(definition => definition.Id);
        eventQuestDefinitions = container.EventQuestDefinitions.ToOrderedDictionary(definition => definition.Id);
        eventHubItems =
        [
            .. container.EventHubDefinitions, .. container.TokenEventDefinitions, .. container.EventQuestDefinitions,
        ];
    }

    public List<IEventHubItem> GetAvailableEventHubItems(IAvailabilityResolverModel availabilityResolver, long time) =>
        eventHubItems.FindAll(item => availabilityResolver.IsDefinitionAvailable(item, time));

    public EventHubDefinition GetEventHubDefinitionWithId(string id) => eventHubDefinitions[id];

    public IEnumerable<TokenEventDefinition> GetAllAvailableTokenEvents(
        IAvailabilityResolverModel availabilityResolver, long time)
    {
        availabilityResolver.ThrowIfNull(nameof(availabilityResolver));
        time.ThrowIfNotPositive(nameof(time));
        foreach (var tokenEvent in tokenEventDefinitions.Values)
        {
            if (availabilityResolver.IsDefinitionAvailable(tokenEvent, time))
                yield return tokenEvent;
        }
    }

    public TokenEventDefinition GetTokenEventWithId(string id) => tokenEventDefinitions[id];

    public IEnumerable<EventQuestData> GetAllEventQuests() =>
        eventQuestDefinitions.Values.Select(definition => new EventQuestData(definition));

    public IEnumerable<EventQuestData> GetAllAvailableEventQuests(
        IAvailabilityResolverModel availabilityResolver, long time)
    {
        availabilityResolver.ThrowIfNull(nameof(availabilityResolver));
        time.ThrowIfNotPositive(nameof(time));
        foreach (var quests in eventQuestDefinitions.Values)
        {
            if (availabilityResolver.IsDefinitionAvailable(quests, time))
                yield return new EventQuestData(quests);
        }
    }

    public bool HasEventQuestData(string eventQuestId) => eventQuestDefinitions.ContainsKey(eventQuestId);

    public EventQuestData GetEventQuestWithId(string eventQuestId)
    {
        eventQuestId.ThrowIfNullOrEmpty(nameof(eventQuestId));
        return new EventQuestData(eventQuestDefinitions[eventQuestId]);
    }

    public bool HasAvailableEventHubItems(IAvailabilityResolverModel availabilityResolver, long time) =>
        eventHubItems.Exists(item => availabilityResolver.IsDefinitionAvailable(item, time));

    public IEnumerable<IValidData> GetDataForValidation() => eventQuestDefinitions.Values;
}
