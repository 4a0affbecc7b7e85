/*
 * Carries one hub banner whose texts, destination and dates all come from the record, where token
 * and quest events compute some of these themselves. The computed members at the end are kept out
 * of the JSON and tell the availability check which limits apply.
 */
namespace Corvel.Model.Ged.Events;

using Newtonsoft.Json;

/// <summary>A banner of the event hub for an event that has no record of its own kind.</summary>
[ContentType("Event Definition", "Events", "{ContentType}", true)]
[View("Event hub", [nameof(Id)])]
public sealed class EventHubDefinition : IGameDataEntry, IEventHubItem
{
    public string Id { get; init; } = null!;

    public string? EventDefinitionId { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    public string? AvailabilityRule { get; init; }

    [NumberRange(0, 2525600800000)]
    public long SortOrder { get; init; }

    public bool IsTeaser { get; init; }

    [AddressableAsset(Required = false)]
    public string? BannerImageAddress { get; init; }

    public string? EventHubButtonDestination { get; init; }

    public EventHubDestinationType EventHubButtonDestinationType { get; init; }

    public string? EventHubTitleLocalizationKey { get; init; }

    public string? EventInfoPopupTitleKey { get; init; }

    public string? EventInfoPopupMessageKey { get; init; }

    public string? TimerStartsLocalizationKey { get; init; }

    public string? TimerEndsLocalizationKey { get; init; }

    [JsonIgnore]
    public SeenItemType SeenType => SeenItemType.Event;

    /// <summary>
    /// Zero means that a date is not set, and either date is enough: a start of 5000 with an end of
    /// 0 gives true, both at 0 give false.
    /// </summary>
    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(AvailabilityRule);
}
