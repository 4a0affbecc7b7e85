namespace Orlend.Externals;

/// <summary>Passes on what the player does to services that have nothing to do with the game's own. One session has one.</summary>
public sealed class ExternalAnalytics
{
    public const string TutorialCompletedEventName = "tutorial_completed";
    public const string JoinedGuildEventName = "joined_guild";
    public const string LeftGuildEventName = "left_guild";
    public const string LanguageChangedEventName = "language_changed";

    static readonly Dictionary<string, string> Nothing = [];

    /// <summary>Receives the event's name and what it says.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>>? EventTracked;

    public void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData = null) => EventTracked?.Invoke(eventName, eventData ?? Nothing);

    /// <summary>For an event that says one thing.</summary>
    public void TrackEvent(string eventName, string parameter, string value) => TrackEvent(eventName, new Dictionary<string, string> { [parameter] = value });
}
