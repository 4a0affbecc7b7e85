/*
 * Indexes the event definitions of a container by id, one dictionary for each of three kinds, and
 * joins all of them in one list for the event hub. Both are filled once in the constructor, and
 * the methods only read them. Whether an event is open is asked anew of the caller's resolver on
 * each query, with the caller's time, so no answer is kept here. Quest definitions leave the
 * lookups wrapped in EventQuestData.
 */
namespace Corvel.Model;

/// <summary>The events of the game, found by id and by what is open to a player.</summary>
[ContentTypeProvider("EventData", "JsonEventData", "JsonEventData", typeof(EventDataContainer), false)]
public sealed class EventDataProvider : IEventDataProvider
{
    readonly OrderedDictionary<string, EventHubDefinition> _eventHubDefinitions;
    readonly OrderedDictionary<string, TokenEventDefinition> _tokenEventDefinitions;
    readonly OrderedDictionary<string, EventQuestsDefinition> _eventQuestDefinitions;
    /// <summary>
    /// Holds the same objects as the dictionaries: hub definitions first, then token events, then
    /// quests. SortOrder is not applied here.
    /// </summary>
    readonly List<IEventHubItem> _eventHubItems;

    public EventDataProvider(EventDataContainer container)
    {
        _eventHubDefinitions = container.EventHubDefinitions.ToOrderedDictionary(definition => definition.Id);
        _tokenEventDefinitions = container.TokenEventDefinitions.ToOrderedDictionary(definition => definition.Id);
        _eventQuestDefinitions = container.EventQuestDefinitions.ToOrderedDictionary(definition => definition.Id);
        _eventHubItems =
        [
            .. container.EventHubDefinitions, .. container.TokenEventDefinitions, .. container.EventQuestDefinitions,
        ];
    }

    /// <summary>
    /// FindAll builds a new list in the order of the joined one, empty when nothing is open.
    /// </summary>
    public List<IEventHubItem> GetAvailableEventHubItems(IAvailabilityResolverModel availabilityResolver, long time) =>
        _eventHubItems.FindAll(item => availabilityResolver.IsDefinitionAvailable(item, time));

    /// <summary>
    /// An unknown id throws, since the indexer has no fallback.
    /// </summary>
    public EventHubDefinition GetEventHubDefinitionWithId(string id) => _eventHubDefinitions[id];

    /// <summary>
    /// As an iterator, this runs its argument checks and asks the resolver only once the caller
    /// enumerates, and again on each new enumeration.
    /// </summary>
    public IEnumerable<TokenEventDefinition> GetAllAvailableTokenEvents(
        IAvailabilityResolverModel availabilityResolver, long time)
    {
        availabilityResolver.ThrowIfNull(nameof(availabilityResolver));
        time.ThrowIfNotPositive(nameof(time));
        foreach (var tokenEvent in _tokenEventDefinitions.Values)
        {
            if (availabilityResolver.IsDefinitionAvailable(tokenEvent, time)) yield return tokenEvent;
        }
    }

    public TokenEventDefinition GetTokenEventWithId(string id) => _tokenEventDefinitions[id];

    public IEnumerable<EventQuestData> GetAllEventQuests() =>
        _eventQuestDefinitions.Values.Select(definition => new EventQuestData(definition));

    public IEnumerable<EventQuestData> GetAllAvailableEventQuests(
        IAvailabilityResolverModel availabilityResolver, long time)
    {
        availabilityResolver.ThrowIfNull(nameof(availabilityResolver));
        time.ThrowIfNotPositive(nameof(time));
        foreach (var quests in _eventQuestDefinitions.Values)
        {
            if (availabilityResolver.IsDefinitionAvailable(quests, time)) yield return new EventQuestData(quests);
        }
    }

    /// <summary>
    /// Lets a caller test an id first, because GetEventQuestWithId throws for one that is not
    /// there.
    /// </summary>
    public bool HasEventQuestData(string eventQuestId) => _eventQuestDefinitions.ContainsKey(eventQuestId);

    public EventQuestData GetEventQuestWithId(string eventQuestId)
    {
        eventQuestId.ThrowIfNullOrEmpty(nameof(eventQuestId));
        return new EventQuestData(_eventQuestDefinitions[eventQuestId]);
    }

    /// <summary>
    /// Stops at the first open item, so it is cheaper than counting the list from
    /// GetAvailableEventHubItems.
    /// </summary>
    public bool HasAvailableEventHubItems(IAvailabilityResolverModel availabilityResolver, long time) =>
        _eventHubItems.Exists(item => availabilityResolver.IsDefinitionAvailable(item, time));

    public IEnumerable<IValidData> GetDataForValidation() => _eventQuestDefinitions.Values;
}
