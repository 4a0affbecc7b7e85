namespace Corvel.Model.Story;

/// <summary>How far the player is on one difficulty.</summary>
public sealed class StoryProgress
{
    public int CurrentChapterNumber { get; set; } = 1;

    public int CurrentMissionNumber { get; set; } = 1;

    /// <summary>The last mission of the chapter is won, and the player has not moved on.</summary>
    public bool ChapterIsCompleted { get; set; }

    public bool HasPlayerSeenCurrentMission { get; set; }

    public int HighestSeenAvailableChapter { get; set; }

    public string CurrentChapterId => $"Chapter{CurrentChapterNumber}";

    public string CurrentMissionId => StoryMissionDefinition.FormatMissionId(CurrentChapterNumber, CurrentMissionNumber);
}
