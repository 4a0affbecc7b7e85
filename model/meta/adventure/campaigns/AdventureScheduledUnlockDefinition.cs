namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>The moment at which a part of the map opens.</summary>
[ContentType("AdventureScheduledUnlockDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureScheduledUnlockDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    [SerialNumberTimestamp]
    [NumberRange(1577829600000, 2524600800000)]
    public long UnlockDate { get; init; }
}
