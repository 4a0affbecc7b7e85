namespace Corvel.UI.Story;

public enum StoryChapterState
{
    Locked = 0,
    Current = 1,
    Completed = 2,
    WaitingToBeStarted = 3,

    /// <summary>Is still being written.</summary>
    Fake = 4,
}

/// <summary>A chapter in the list of chapters, on one difficulty.</summary>
/// <param name="ChapterDefinitionId">None for a chapter to come.</param>
/// <param name="ChapterVideos">What the player may watch again.</param>
public sealed record StoryChapterViewModel(
    string? ChapterDefinitionId,
    string ChapterTitle,
    string ChapterName,
    int ChapterNumber,
    StoryChapterState State,
    string ChapterCoverAssetPath,
    string? ChapterCoverHighlightAssetPath,
    IEnumerable<StoryVideoDefinition> ChapterVideos,
    DiaryViewModel? Diary) : IViewModel
{
    public bool IsLocked => State == StoryChapterState.Locked;

    public bool IsCurrent => State == StoryChapterState.Current;

    public bool IsCompleted => State == StoryChapterState.Completed;

    public bool IsWaitingToBeStarted => State == StoryChapterState.WaitingToBeStarted;

    public bool IsFake => State == StoryChapterState.Fake;

    /// <summary>The player can go there, or has been.</summary>
    public bool IsOpen => !IsLocked && !IsFake;

    /// <summary>Where the player is, or goes next.</summary>
    public bool IsHere => IsCurrent || IsWaitingToBeStarted;

    public bool CanBeEntered => Diary is { CanBePlayed: true } || IsWaitingToBeStarted;

    public float Progress => Diary?.DiaryProgress ?? 0;

    public string ProgressText => Diary?.DiaryProgressText ?? "";

    public bool HasRequirement => IsLocked || Diary is { WaitsForLongRoad: true };

    /// <summary>What opens a chapter that is still closed, or makes one possible.</summary>
    public string Requirement => HasRequirement ? Diary!.ProgressRequirementTooltipDescription : "";

    public string DifficultyId => Diary?.DiarySetId ?? StoryProgressModel.DefaultDifficultyId;

    public bool HasVideos => ChapterVideos.Any();

    public string? DiaryDifficultyIndicatorAssetPath => Diary?.DifficultyIndicatorAssetPath;

    public string? DiaryDifficultyIconAssetPath => Diary?.DifficultyIconAssetPath;
}
