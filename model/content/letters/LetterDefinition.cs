namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A letter that somebody in town writes to the player, once.</summary>
[ContentType("Configuration", "Letter", "{ContentType}", true)]
public sealed class LetterDefinition : IGameDataEntry, ITimedAvailabilityDefinition, IRuleAvailabilityDefinition
{
    public string Id { get; init; } = null!;

    /// <summary>The letter whose texts it has; empty when they are its own.</summary>
    public string? Text { get; init; }

    /// <summary>When it is written.</summary>
    public string? AvailabilityRule { get; init; }

    /// <summary>So long after the player has come to town, and no earlier.</summary>
    [NumberRange(0, int.MaxValue)]
    public int HoursInTown { get; init; }

    /// <summary>What lies in it. Nobody opens loot drops there.</summary>
    public string? Rewards { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(AvailabilityRule);

    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    [JsonIgnore]
    public string TitleLocalizationId => TextKey("Title");

    /// <summary>Who writes.</summary>
    [JsonIgnore]
    public string SenderLocalizationId => TextKey("ShortDescription");

    [JsonIgnore]
    public string MessageLocalizationId => TextKey("Message");

    string TextKey(string part) => $"Inbox.Letter.{(string.IsNullOrEmpty(Text) ? Id : Text)}.{part}";
}
