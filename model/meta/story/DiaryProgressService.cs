/*
 * Measures progress in a chapter by its milestones, which are grouped by set and chapter at
 * construction. The player's position comes from a delegate that is asked at each call, and
 * GetProgress divides the milestones reached by all those of the chapter.
 */
namespace Corvel.Model.Story;

public sealed class DiaryProgressService : IDiaryProgressService
{
    readonly Func<string, Progress> _getCurrentProgress;
    readonly ILookup<Diary, Milestone> _milestones;

    public DiaryProgressService(Func<string, Progress> getCurrentProgress, IEnumerable<Milestone> milestones)
    {
        getCurrentProgress.ThrowIfNull(nameof(getCurrentProgress));
        milestones.ThrowIfNull(nameof(milestones));
        _getCurrentProgress = getCurrentProgress;
        _milestones = milestones.ToLookup(milestone => new Diary(milestone.DifficultyId, milestone.ChapterNumber));
    }

    public Progress GetDiaryProgress(string diarySetId) => _getCurrentProgress(diarySetId);

    /// <summary>A chapter without milestones is done as soon as the player reaches it.</summary>
    public FixedPoint GetProgress(string diarySetId, int chapterNumber)
    {
        var count = GetMilestoneCount(diarySetId, chapterNumber);
        if (count == 0) return GetDiaryProgress(diarySetId).Chapter < chapterNumber ? 0 : 1;
        // The cast comes before the division, so 1 of 4 gives a quarter and not 0. The count can't
        // be 0 here.
        return (FixedPoint)GetReachedMilestoneCount(diarySetId, chapterNumber) / count;
    }

    public int GetMilestoneCount(string difficultyId, int chapterNumber) =>
        _milestones[new Diary(difficultyId, chapterNumber)].Count();

    public int GetReachedMilestoneCount(string difficultyId, int chapterNumber)
    {
        var progress = GetDiaryProgress(difficultyId);
        return _milestones[new Diary(difficultyId, chapterNumber)].Count(IsReached);

        // With the player at chapter 3, mission 5, the milestones of chapter 2 all count, those of
        // chapter 3 count below mission 5, and one at mission 5 counts once the chapter is
        // completed.
        bool IsReached(Milestone milestone) => chapterNumber < progress.Chapter
            || (chapterNumber == progress.Chapter
                && (milestone.MissionNumber < progress.Mission
                    || (milestone.MissionNumber == progress.Mission && progress.IsChapterCompleted)));
    }
}
