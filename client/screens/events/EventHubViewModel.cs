/*
 * Derives the subtitle and the count of rewards to claim from the list it is given, anew on each
 * read.
 */
namespace Corvel.UI.Events;

/// <summary>What there is at the fair today, the most important first.</summary>
public sealed class EventHubViewModel(IReadOnlyList<EventViewModel> availableEvents, ILocalizationProvider texts) : IViewModel
{
    public IReadOnlyList<EventViewModel> AvailableEvents => availableEvents;

    public bool IsEmpty => availableEvents.Count == 0;

    /// <summary>
    /// The first open event lends its title; without one the general text stands.
    /// </summary>
    public string Subtitle => availableEvents.FirstOrDefault(found => found.IsOpen) is { } festival
        ? texts.Get("EventHub.Subtitle.Festival", festival.Title)
        : texts.Get("EventHub.Subtitle.Fair");

    /// <summary>
    /// Entries without a quest count as 0.
    /// </summary>
    public int ReadyCount => availableEvents.Sum(found => found.Quest?.ReadyCount ?? 0);

    public bool HasReady => ReadyCount > 0;
}
