/*
 * Schedules a campaign by tying its id to a start, an end and an optional campaign to explore
 * first.
 */
namespace Corvel.Model.Adventure;

/// <summary>A campaign that can be played for a time only.</summary>
[ContentType("EventCampaignDefinition", "Adventure", "{ContentType}", true)]
public sealed class EventCampaignDefinition : IGameDataEntry
{
    public EventCampaignDefinition()
    {
    }

    public EventCampaignDefinition(
        string id, string campaignDefinitionId, long startDate, long endDate, string? targetCampaignRequirement)
    {
        Id = id;
        CampaignDefinitionId = campaignDefinitionId;
        StartDate = startDate;
        EndDate = endDate;
        TargetCampaignRequirement = targetCampaignRequirement;
    }

    public string Id { get; init; } = null!;

    /// <summary>
    /// The id of the CampaignDefinition that is played, distinct from Id, which names the event.
    /// </summary>
    public string CampaignDefinitionId { get; init; } = null!;

    /// <summary>
    /// Has the same bounds as EndDate; times given to the provider's ongoing-event lookups must be
    /// on this scale.
    /// </summary>
    [SerialNumberTimestamp]
    [NumberRange(1577829600000, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(1577829600000, 2524600800000)]
    public long EndDate { get; init; }

    /// <summary>The campaign that players must have explored far enough first.</summary>
    public string? TargetCampaignRequirement { get; init; }
}
