namespace Corvel.Model.Story;

/// <summary>A difficulty at which the story can be played again.</summary>
[ContentType("Diary Sets", "Story", "{ContentType}", true)]
public sealed class DiarySetDefinition : IGameDataEntry
{
    public DiarySetDefinition()
    {
    }

    public DiarySetDefinition(string id, int order, string? unlockRequirement, string? visualizedDifficultyId, long releaseDate)
    {
        Id = id;
        Order = order;
        UnlockRequirement = unlockRequirement;
        VisualizedDifficultyId = visualizedDifficultyId;
        ReleaseDate = releaseDate;
    }

    public string Id { get; init; } = null!;

    [NumberRange(0, int.MaxValue)]
    public int Order { get; init; }

    /// <summary>The rule that opens the set; none for a set that is always open.</summary>
    public string? UnlockRequirement { get; init; }

    /// <summary>The <see cref="DiaryVisualizedDifficultyDefinition"/> that gives the set its look.</summary>
    public string? VisualizedDifficultyId { get; init; }

    /// <summary>0 for a set that has always been out.</summary>
    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long ReleaseDate { get; init; }
}
