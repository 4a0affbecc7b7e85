namespace Corvel.Model.Story;

/// <summary>A chapter at the difficulty of a diary set.</summary>
[ContentType("Diaries", "Story", "{ContentType}", true)]
public sealed class DiaryDefinition : IGameDataEntry
{
    public DiaryDefinition()
    {
    }

    public DiaryDefinition(
        string id,
        string diarySetId,
        int chapterNumber,
        int levelOffsetShift,
        int rarityOffsetShift,
        string? missionReward,
        long releaseDate)
    {
        Id = id;
        DiarySetId = diarySetId;
        ChapterNumber = chapterNumber;
        LevelOffsetShift = levelOffsetShift;
        RarityOffsetShift = rarityOffsetShift;
        MissionReward = missionReward;
        ReleaseDate = releaseDate;
    }

    public string Id { get; init; } = null!;

    public string DiarySetId { get; init; } = null!;

    [NumberRange(1, 99)]
    public int ChapterNumber { get; init; }

    /// <summary>Added to the enemy levels of the chapter's missions.</summary>
    [NumberRange(int.MinValue, int.MaxValue)]
    public int LevelOffsetShift { get; init; }

    [NumberRange(-100, 100)]
    public int RarityOffsetShift { get; init; }

    /// <summary>Replaces the rewards of the missions; empty leaves them.</summary>
    public string? MissionReward { get; init; }

    /// <summary>0 for a diary that has always been out.</summary>
    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long ReleaseDate { get; init; }
}
