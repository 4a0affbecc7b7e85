/*
 * Decides whether a diary is completed, locked or playable from an ordered progress list that a
 * delegate supplies. A diary is unlocked when two criteria hold: the horizontal one wants its
 * chapter completed on the easier sets, the vertical one wants it reached or next on its own set.
 * The list must run from easiest to hardest, since EasierThan and HarderThan cut it at the set's
 * place.
 */
namespace Corvel.Model.Story;

using System.Diagnostics.CodeAnalysis;

/// <summary>Judges diaries by the player's progress, which it asks for anew at every question.</summary>
public sealed class DiaryStateResolver : IDiaryStateResolver
{
    /// <summary>
    /// Lies below chapter 1, so a set that is missing from the list has completed and reached no
    /// chapter.
    /// </summary>
    const int NeverBegun = -1;

    readonly Func<DiariesState> _getDiaryState;

    public DiaryStateResolver(Func<DiariesState> getDiaryState)
    {
        getDiaryState.ThrowIfNull(nameof(getDiaryState));
        getDiaryState().OrderedDiaryProgresses.ThrowIfNullOrEmpty(nameof(DiariesState.OrderedDiaryProgresses));
        _getDiaryState = getDiaryState;
    }

    IReadOnlyList<DiarySetProgress> Progresses => _getDiaryState().OrderedDiaryProgresses;

    public DiarySetProgress GetDiaryProgress(string diarySetId) =>
        Progresses.FirstOrDefault(progress => progress.DiarySetId == diarySetId)
        ?? new DiarySetProgress(diarySetId, NeverBegun, NeverBegun, false, false);

    public bool CanDiaryBePlayed(AvailableDiary diary) => !IsDiaryCompleted(diary) && !IsDiaryLocked(diary);

    public bool IsDiaryLocked(AvailableDiary diary) =>
        !HorizontalProgressCriteriaIsMet(diary) || !VerticalProgressCriteriaIsMet(diary);

    public bool IsDiaryCompleted(AvailableDiary diary) => GetDiaryProgress(diary.DiarySetId).HasCompleted(diary.ChapterNumber);

    public bool IsDiaryWaitingToBeStarted(AvailableDiary diary)
    {
        var progress = GetDiaryProgress(diary.DiarySetId);
        return CanDiaryBePlayed(diary)
            && (IsNextChapter(diary, progress)
                || (diary.ChapterNumber == progress.CurrentChapter
                    && progress is { CurrentMission: 1, HasPlayerSeenCurrentMission: false }));
    }

    /// <summary>
    /// The harder sets must all stand at chapter 1, mission 1, or all be below the chapter. With a
    /// single harder set at chapter 3, chapter 4 is allowed and chapter 3 is not. The "is var" part
    /// is always true and only names the list.
    /// </summary>
    public bool IsProgressingDiarySetToChapterAllowed(string diarySetId, int chapterNumber) =>
        HorizontalProgressCriteriaIsMet(new AvailableDiary(chapterNumber, diarySetId))
        && HarderThan(diarySetId).ToList() is var harder
        && (harder.TrueForAll(progress => progress.IsUntouched)
            || harder.TrueForAll(progress => progress.CurrentChapter < chapterNumber));

    /// <summary>
    /// Takes the last, and so the hardest, set that is past chapter 1, mission 1; when there is
    /// none, the first in the list.
    /// </summary>
    public string GetHighestDiarySetId()
    {
        var progresses = Progresses;
        var highest = progresses.LastOrDefault(progress =>
            progress.CurrentChapter > 1 || progress is { CurrentChapter: 1, CurrentMission: > 1 });
        return (highest ?? progresses[0]).DiarySetId;
    }

    public bool HorizontalProgressCriteriaIsMet(AvailableDiary diary) =>
        EasierThan(diary.DiarySetId).All(progress => progress.HasCompleted(diary.ChapterNumber));

    /// <summary>
    /// With chapter 2 completed as the current one, chapter 3 passes as the next and chapter 4 does
    /// not. Chapter 1 passes even on a set never begun.
    /// </summary>
    public bool VerticalProgressCriteriaIsMet(AvailableDiary diary)
    {
        var progress = GetDiaryProgress(diary.DiarySetId);
        return diary.ChapterNumber == 1 || progress.CurrentChapter >= diary.ChapterNumber || IsNextChapter(diary, progress);
    }

    public bool TryGetPreviousDiarySetId(AvailableDiary diary, [NotNullWhen(true)] out string? previousDiaryId)
    {
        previousDiaryId = EasierThan(diary.DiarySetId).LastOrDefault()?.DiarySetId;
        return previousDiaryId is not null;
    }

    static bool IsNextChapter(AvailableDiary diary, DiarySetProgress progress) =>
        progress.IsCurrentChapterCompleted && diary.ChapterNumber == progress.CurrentChapter + 1;

    /// <summary>
    /// For an id that isn't in the list this yields the whole list, and HarderThan yields nothing.
    /// </summary>
    IEnumerable<DiarySetProgress> EasierThan(string diarySetId) =>
        Progresses.TakeWhile(progress => progress.DiarySetId != diarySetId);

    IEnumerable<DiarySetProgress> HarderThan(string diarySetId) =>
        Progresses.SkipWhile(progress => progress.DiarySetId != diarySetId).Skip(1);
}
