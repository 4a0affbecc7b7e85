/*
 * Answers questions about campaigns from the collections that the constructor fills. A campaign
 * leads to its map through AdventureMapDefinitionId, while power-gated and event records point
 * back to a campaign through CampaignDefinitionId. Questions about running or coming events pass
 * through EventsNotOver, which filters and sorts, and First turns an empty result into an
 * exception. The time is an argument, so the same data and time give the same answer.
 */
namespace Corvel.Model;

/// <summary>Campaigns: always open, one after another, or for a time only.</summary>
public sealed partial class AdventureDataProvider
{
    public CampaignDefinition? GetCampaignDefinition(string campaignDefinitionId) =>
        _campaignDefinitionsById.GetValueOrDefault(campaignDefinitionId);

    public IReadOnlyList<string> GetCampaignDefinitionIds() => _campaignDefinitionIds;

    /// <summary>
    /// An unknown campaign throws, but a known one whose map is missing gives null, which StagesOf
    /// turns into an exception.
    /// </summary>
    public AdventureMapDefinition? GetAdventureMapDefinition(string campaignDefinitionId) =>
        _adventureMapDefinitionsById.GetValueOrDefault(ExistingCampaign(campaignDefinitionId).AdventureMapDefinitionId);

    public bool DoesCampaignHaveHiddenAreaSequence(string sequenceId, string campaignId)
    {
        sequenceId.ThrowIfNull(nameof(sequenceId));
        campaignId.ThrowIfNull(nameof(campaignId));
        // A campaign without a list of sequences counts as having none.
        return ExistingCampaign(campaignId).HiddenAreaSequenceIds?.Contains(sequenceId) ?? false;
    }

    public PowerGatedCampaignDefinition GetPowerGatedCampaignDefinition(string campaignDefinitionId)
    {
        campaignDefinitionId.ThrowIfNull(nameof(campaignDefinitionId));
        return _powerGatedCampaignDefinitionsByCampaignDefinitionId.GetValueOrDefault(campaignDefinitionId)
            ?? throw new InvalidOperationException(
                $"Couldn't find a PowerGatedCampaignDefinition with CampaignDefinitionId {campaignDefinitionId}.");
    }

    /// <summary>
    /// Scans the records in order, so the first wins if two share an index.
    /// </summary>
    public PowerGatedCampaignDefinition GetPowerGatedCampaignDefinitionWithCampaignIndex(int campaignIndex) =>
        GetPowerGatedCampaignDefinitions().FirstOrDefault(campaign => campaign.CampaignIndex == campaignIndex)
        ?? throw new InvalidOperationException(
            $"Couldn't find a PowerGatedCampaignDefinition with CampaignIndex {campaignIndex}.");

    public int GetPowerGatedCampaignIndex(string campaignId) => GetPowerGatedCampaignDefinition(campaignId).CampaignIndex;

    public IReadOnlyCollection<PowerGatedCampaignDefinition> GetPowerGatedCampaignDefinitions() =>
        _powerGatedCampaignDefinitionsByCampaignDefinitionId.Values;

    /// <summary>
    /// The indexer throws KeyNotFoundException for an unknown id; HasEventCampaignDefinition can be
    /// asked first.
    /// </summary>
    public EventCampaignDefinition GetEventCampaignDefinition(string eventCampaignId) =>
        _eventCampaignDefinitionsById[eventCampaignId];

    public bool HasEventCampaignDefinition(string eventCampaignId) => _eventCampaignDefinitionsById.ContainsKey(eventCampaignId);

    public bool HasOngoingEventCampaignDefinition(long currentTime) => OngoingEvents(currentTime).Any();

    public bool HasOngoingOrNextEventCampaignDefinition(long currentTime) => EventsNotOver(currentTime).Any();

    public EventCampaignDefinition GetOngoingEventCampaignDefinition(long time) => First(OngoingEvents(time), time);

    /// <summary>
    /// A running event comes before a coming one because it started earlier: at 150, an event of
    /// 100 to 200 is chosen over one of 180 to 300.
    /// </summary>
    public EventCampaignDefinition GetOngoingOrNextEventCampaignDefinition(long time) => First(EventsNotOver(time), time);

    /// <summary>
    /// The start counts and the end does not: an event from 100 to 200 is ongoing at 100 and 199,
    /// but not at 200.
    /// </summary>
    IEnumerable<EventCampaignDefinition> OngoingEvents(long time) =>
        EventsNotOver(time).Where(campaign => campaign.StartDate <= time);

    /// <summary>Those that can be played now or later, the earliest first.</summary>
    IEnumerable<EventCampaignDefinition> EventsNotOver(long time) =>
        from campaign in EventCampaignDefinitions
        where time < campaign.EndDate && GetCampaignDefinition(campaign.CampaignDefinitionId) is { CampaignUnlocked: true }
        orderby campaign.StartDate
        select campaign;

    EventCampaignDefinition First(IEnumerable<EventCampaignDefinition> campaigns, long time)
    {
        // Checked first so that the message tells missing data from events that are over, locked
        // or not yet begun.
        if (EventCampaignDefinitions.Count == 0) throw new InvalidOperationException("No events found");
        return campaigns.FirstOrDefault()
            ?? throw new InvalidOperationException($"No unlocked event campaigns found for {time}");
    }

    CampaignDefinition ExistingCampaign(string id) =>
        GetCampaignDefinition(id) ?? throw new InvalidOperationException($"Couldn't find a CampaignDefinition with id {id}.");
}
