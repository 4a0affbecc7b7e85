/*
 * Offers lookups by id and availability queries over hub, token and quest events. Availability
 * depends on the resolver and time that the caller passes in, so the same call can answer
 * differently later.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds events and tells which of them a player can take part in.</summary>
public interface IEventDataProvider : IContentProvider, IViewModel
{
    List<IEventHubItem> GetAvailableEventHubItems(IAvailabilityResolverModel availabilityResolver, long time);

    EventHubDefinition GetEventHubDefinitionWithId(string id);

    IEnumerable<TokenEventDefinition> GetAllAvailableTokenEvents(IAvailabilityResolverModel availabilityResolver, long time);

    TokenEventDefinition GetTokenEventWithId(string id);

    IEnumerable<EventQuestData> GetAllEventQuests();

    IEnumerable<EventQuestData> GetAllAvailableEventQuests(IAvailabilityResolverModel availabilityResolver, long time);

    /// <summary>
    /// Ask this before GetEventQuestWithId when the id may be unknown.
    /// </summary>
    bool HasEventQuestData(string eventQuestId);

    EventQuestData GetEventQuestWithId(string eventQuestId);

    bool HasAvailableEventHubItems(IAvailabilityResolverModel availabilityResolver, long time);
}
