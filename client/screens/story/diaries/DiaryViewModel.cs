namespace Corvel.UI.Diaries;

public enum DiaryState
{
    Locked = 0,
    Current = 1,
    Completed = 2,
    WaitingToBeStarted = 3,
}

/// <summary>One chapter as it is told in one diary.</summary>
public sealed record DiaryViewModel(
    int ChapterNumber,
    string DiarySetId,
    bool CanBePlayed,
    float DiaryProgress,
    string DiaryProgressLabel,
    string DiaryProgressText,
    DiaryState State,
    string DiaryDifficultyLabel,
    Color DiaryDifficultyColor,
    string? DifficultyIconAssetPath,
    string? DifficultyIndicatorAssetPath,
    string? DifficultyTransitionBackgroundPath,
    string ChapterAndDifficultyText,
    string ProgressRequirementTooltipDescription,
    string? DifficultyCharacterPath) : IViewModel
{
    /// <summary>It is open, but its foes are out of reach for now.</summary>
    public bool WaitsForLongRoad { get; init; }
}

public sealed record ChapterDiaryViewModel(IStoryChapterDefinition ChapterDefinition, DiaryViewModel DiaryViewModel) : IViewModel;

/// <summary>Remembers which difficulty the player is looking at.</summary>
public sealed class ViewedDiaryService
{
    /// <summary>None while the chapters are not on the screen.</summary>
    public string? ViewedDiarySetId { get; set; }
}
