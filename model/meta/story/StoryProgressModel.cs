namespace Corvel.Model.Story;

using Orlend.Sdk.ModelFramework;
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>The player's progress through the story, for each difficulty that was ever chosen.</summary>
public class StoryProgressModel : Model
{
    public const string DefaultDifficultyId = "DefaultStoryDifficulty";
    public const string ChapterProgressCurrencyId = "ChapterProgressToken";

    /// <summary>The order is that in which the difficulties were opened, the default first.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    OrderedDictionary<string, StoryProgress> _progressByDifficulty = new() { [DefaultDifficultyId] = new() };

    [JsonProperty]
    public string CurrentDifficultyId { get; private set; } = DefaultDifficultyId;

    public IReadOnlyDictionary<string, StoryProgress> ProgressByDifficulty => _progressByDifficulty;

    public bool IsCurrentlyDefaultDifficulty => CurrentDifficultyId == DefaultDifficultyId;

    public StoryProgress SelectedDifficultyProgress => _progressByDifficulty[CurrentDifficultyId];

    public virtual StoryProgress DefaultDifficultyProgress => _progressByDifficulty[DefaultDifficultyId];

    public int DefaultDifficultyChapter => DefaultDifficultyProgress.CurrentChapterNumber;

    public int DefaultDifficultyMission => DefaultDifficultyProgress.CurrentMissionNumber;

    public bool TryGetProgressForDifficulty(string difficultyId, [NotNullWhen(true)] out StoryProgress? progress) =>
        _progressByDifficulty.TryGetValue(difficultyId, out progress);

    public string[] GetNonDefaultProgressIds() => [.. _progressByDifficulty.Keys.Where(id => id != DefaultDifficultyId)];

    /// <summary>Leaves a difficulty that was begun as it is.</summary>
    public void InitializeProgressForDifficultyIfNecessary(string difficultyDefinitionId) =>
        _progressByDifficulty.TryAdd(difficultyDefinitionId, new StoryProgress());

    public void SetDifficulty(string difficultyDefinitionId)
    {
        InitializeProgressForDifficultyIfNecessary(difficultyDefinitionId);
        CurrentDifficultyId = difficultyDefinitionId;
    }

    /// <summary>
    /// After each load. Whoever was further than a chapter now goes stands before its last mission; whoever was in a chapter that is
    /// gone has finished the last one there is.
    /// </summary>
    public void StayWithin(IStoryProvider story)
    {
        foreach (var (difficulty, progress) in _progressByDifficulty)
        {
            var chapters = difficulty == DefaultDifficultyId
                ? story.ChapterDefinitionCount
                : story.GetDiaryDefinitions().Count(diary => diary.DiarySetId == difficulty);
            if (chapters == 0) continue;
            var isPastEnd = progress.CurrentChapterNumber > chapters;
            if (isPastEnd) (progress.CurrentChapterNumber, progress.ChapterIsCompleted) = (chapters, true);
            var lastMission = story.GetChapterMissionCount(progress.CurrentChapterNumber);
            if (isPastEnd || progress.CurrentMissionNumber > lastMission) progress.CurrentMissionNumber = lastMission;
        }
    }

    /// <summary>
    /// Records that the mission was won. Once chapters can be selected, the player stays on a finished chapter until
    /// choosing the next.
    /// </summary>
    public ProgressUpdateResult UpdateStoryProgress(
        int chapterNumber,
        int missionNumber,
        IStoryProvider storyProvider,
        IFeatureUnlockResolver featureUnlockResolver,
        IDiaryAvailabilityResolver diaryAvailabilityResolver)
    {
        var progress = SelectedDifficultyProgress;
        var originalChapter = progress.CurrentChapterNumber;
        var isLastMission = storyProvider.IsChapterComplete(chapterNumber, missionNumber);
        var movesOn = isLastMission
            && !featureUnlockResolver.IsFeatureUnlocked(FeatureUnlock.StoryChapterSelection)
            && originalChapter != GetNumberOfChaptersOnCurrentDifficulty(storyProvider, diaryAvailabilityResolver);

        if (movesOn)
            CompleteChapter();
        else if (isLastMission)
            progress.ChapterIsCompleted = true;
        else
            progress.CurrentMissionNumber = missionNumber + 1;
        progress.HasPlayerSeenCurrentMission = false;
        return new ProgressUpdateResult(movesOn, originalChapter, progress.CurrentChapterNumber);
    }

    /// <summary>Leaves the chapter if it is finished and another one is open; fails otherwise.</summary>
    public void CompleteFinishedChapter(IStoryProvider storyProvider, IDiaryAvailabilityResolver diaryAvailabilityResolver)
    {
        var progress = SelectedDifficultyProgress;
        if (!progress.ChapterIsCompleted)
            throw new InvalidOperationException(
                $"Tried to bump chapters when current chapter isn't completed. Current mission id: {progress.CurrentMissionId}");
        if (AreAllChaptersCompleted(storyProvider, diaryAvailabilityResolver))
            throw new InvalidOperationException("Tried to bump chapters but no future chapters are available yet. "
                + $"Current progress: {progress.CurrentMissionId}, total chapter count: {storyProvider.ChapterDefinitionCount}");
        CompleteChapter();
    }

    /// <summary>Takes the player to the next chapter, which must exist.</summary>
    public void CompleteChapter()
    {
        var progress = SelectedDifficultyProgress;
        progress.CurrentChapterNumber++;
        progress.CurrentMissionNumber = 1;
        progress.HasPlayerSeenCurrentMission = false;
        progress.ChapterIsCompleted = false;
    }

    public bool AreAllChaptersCompleted(IStoryProvider provider, IDiaryAvailabilityResolver diaryAvailabilityResolver) =>
        SelectedDifficultyProgress.ChapterIsCompleted
        && SelectedDifficultyProgress.CurrentChapterNumber == GetNumberOfChaptersOnCurrentDifficulty(provider, diaryAvailabilityResolver);

    /// <summary>A diary set has as many chapters as are open now: it can grow.</summary>
    public int GetNumberOfChaptersOnCurrentDifficulty(
        IStoryProvider provider, IDiaryAvailabilityResolver diaryAvailabilityResolver) => IsCurrentlyDefaultDifficulty
        ? provider.ChapterDefinitionCount
        : diaryAvailabilityResolver.GetAvailableDiariesOfSet(CurrentDifficultyId).Count;
}
