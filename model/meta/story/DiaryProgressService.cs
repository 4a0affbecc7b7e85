namespace Corvel.Model.Story;

using Orlend.Sdk.Math;

public sealed class DiaryProgressService : IDiaryProgressService
{
    readonly Func<string, Progress> getCurrentProgress;
    readonly ILookup<Diary, Milestone> milestones;

    public DiaryProgressService(Func<string, Progress> getCurrentProgress, IEnumerable<Milestone> milestones)
    {
        getCurrentProgress.ThrowIfNull(nameof(getCurrentProgress));
        milestones.ThrowIfNull(nameof(milestones));
        this.getCurrentProgress = getCurrentProgress;
        this.milestones = milestones.ToLookup(milestone => new Diary(milestone.DifficultyId, milestone.ChapterNumber));
    }

    public Progress GetDiaryProgress(string diarySetId) => getCurrentProgress(diarySetId);

    /// <summary>A chapter without milestones is done as soon as the player reaches it.</summary>
    public FixedPoint GetProgress(string diarySetId, int chapterNumber)
    {
        var count = GetMilestoneCount(diarySetId, chapterNumber);
        if (count == 0)
            return GetDiaryProgress(diarySetId).Chapter < chapterNumber ? 0 : 1;
        return (FixedPoint)GetReachedMilestoneCount(diarySetId, chapterNumber) / count;
    }

    public int GetMilestoneCount(string difficultyId, int chapterNumber) =>
        milestones[new Diary(difficultyId, chapterNumber)].Count();

    public int GetReachedMilestoneCount(string difficultyId, int chapterNumber)
    {
        var progress = GetDiaryProgress(difficultyId);
        return milestones[new Diary(difficultyId, chapterNumber)].Count(IsReached);

        bool IsReached(Milestone milestone) => chapterNumber < progress.Chapter
            || (chapterNumber == progress.Chapter
                && (milestone.MissionNumber < progress.Mission
                    || (milestone.MissionNumber == progress.Mission && progress.IsChapterCompleted)));
    }
}
