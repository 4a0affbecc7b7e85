namespace Corvel.Model.Ged.Events;

/// <summary>Something that the event hub lists: a banner with a clock and a button.</summary>
public interface IEventHubItem : ITimedAvailabilityDefinition, IRuleAvailabilityDefinition
{
    string Id { get; }

    string? EventDefinitionId { get; }

    long SortOrder { get; }

    bool IsTeaser { get; }

    /// <summary>A path of states or the name of a popup.</summary>
    string? EventHubButtonDestination { get; }

    EventHubDestinationType EventHubButtonDestinationType { get; }

    SeenItemType SeenType { get; }

    string? BannerImageAddress { get; }

    string? EventHubTitleLocalizationKey { get; }

    string? TimerStartsLocalizationKey { get; }

    string? TimerEndsLocalizationKey { get; }

    string? EventInfoPopupTitleKey { get; }

    string? EventInfoPopupMessageKey { get; }
}
