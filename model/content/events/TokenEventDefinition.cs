/*
 * Describes a token event: its dates and rule, its currency and store ids, its art, and the links
 * to where tokens are earned and spent. It is also a hub item, and the hub members that do not
 * vary between token events are computed from constants or from other fields. Those computed
 * members carry JsonIgnore, so content cannot set them.
 */
namespace Corvel.Model.Ged.Events;

using Newtonsoft.Json;

/// <summary>An event with a currency and a store of its own.</summary>
[ContentType("Token Event", "Events", "{ContentType}", true)]
[View("Token events", [nameof(Id)])]
public sealed class TokenEventDefinition : IGameDataEntry, IEventHubItem
{
    public string Id { get; init; } = null!;

    [NumberRange(0, long.MaxValue)]
    public long SortOrder { get; init; }

    /// <summary>
    /// Does not count towards HasTimedAvailability: a start of 5000 with an end of 0 reports no
    /// timed availability.
    /// </summary>
    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    /// <summary>
    /// Zero means no end date, which makes HasTimedAvailability false.
    /// </summary>
    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    public string? AvailabilityRule { get; init; }

    public string? EventCurrencyId { get; init; }

    public string? EventStoreId { get; init; }

    public string? EventStoreRootId { get; init; }

    [AddressableAsset(Required = false)]
    public string? EventBackgroundPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? EventViewEffectsPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? EventButtonEffectsPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? EventCharacterPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? EventButtonIconPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? BannerImageAddress { get; init; }

    public string? DeepLink { get; init; }

    /// <summary>The name of the <see cref="FeatureUnlock"/> that the deep link needs.</summary>
    public string? DeepLinkFeatureUnlock { get; init; }

    public string? FeatureButtonLocalizationId { get; init; }

    public string? FeatureGetTokensLocalizationId { get; init; }

    public string? EventHubTitleLocalizationKey { get; init; }

    public string? TimerEndsLocalizationKey { get; init; }

    public string? ArtAssetId { get; init; }

    /// <summary>Where tokens are earned.</summary>
    public IReadOnlyList<TokenEventLinkDefinition> TokenSourceLinks { get; init; } = [];

    /// <summary>Where tokens are spent.</summary>
    public IReadOnlyList<TokenEventLinkDefinition> TokenUsageLinks { get; init; } = [];

    /// <summary>
    /// The hub item names the token event itself, so no separate id has to be kept in step.
    /// </summary>
    [JsonIgnore]
    public string EventDefinitionId => Id;

    [JsonIgnore]
    public bool IsTeaser => false;

    /// <summary>
    /// All token events open the same state. The path goes with the State type below, and the two
    /// must change together.
    /// </summary>
    [JsonIgnore]
    public string EventHubButtonDestination => "MetaState/StoryState/EventHubState/TokenEventState";

    [JsonIgnore]
    public EventHubDestinationType EventHubButtonDestinationType => EventHubDestinationType.State;

    [JsonIgnore]
    public SeenItemType SeenType => SeenItemType.Event;

    /// <summary>
    /// The hub asks for a text before the start and one before the end; both get the same key here.
    /// </summary>
    [JsonIgnore]
    public string? TimerStartsLocalizationKey => TimerEndsLocalizationKey;

    /// <summary>
    /// Null, like the message key below, because the button leads to a state and the record
    /// supplies no popup texts.
    /// </summary>
    [JsonIgnore]
    public string? EventInfoPopupTitleKey => null;

    [JsonIgnore]
    public string? EventInfoPopupMessageKey => null;

    /// <summary>The start date alone does not close an event.</summary>
    [JsonIgnore]
    public bool HasTimedAvailability => EndDate != 0;

    /// <summary>
    /// Null, empty and blank rules all count as no rule.
    /// </summary>
    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrWhiteSpace(AvailabilityRule);
}
