/*
 * Answers which chapters can be played again on which diary set, from arrays copied at
 * construction. A diary is available when it is in the published list and its set is unlocked.
 * IsDiarySetUnlocked is the test beneath the queries and puts the set's rule to the evaluator, so
 * answers can change while the arrays stay the same. Create fills the arrays from the story
 * definitions.
 */
namespace Corvel.Model.Story;

/// <summary>Knows the diaries that were out when the game started. The rules of their sets are asked anew each time.</summary>
public sealed class DiaryAvailabilityResolver : IDiaryAvailabilityResolver
{
    readonly int[] _chapters;
    readonly PublishedDiary[] _publishedDiaries;
    readonly DiarySetUnlockCriterion[] _diarySetUnlockCriteria;
    readonly ExpressionEvaluator _expressionEvaluator;

    public DiaryAvailabilityResolver(
        IEnumerable<int> chapters,
        IEnumerable<PublishedDiary> publishedDiaries,
        IEnumerable<DiarySetUnlockCriterion> diarySetUnlockCriteria,
        ExpressionEvaluator expressionEvaluator)
    {
        chapters.ThrowIfNull(nameof(chapters));
        publishedDiaries.ThrowIfNull(nameof(publishedDiaries));
        diarySetUnlockCriteria.ThrowIfNull(nameof(diarySetUnlockCriteria));
        expressionEvaluator.ThrowIfNull(nameof(expressionEvaluator));
        _chapters = [.. chapters];
        _publishedDiaries = [.. publishedDiaries];
        _diarySetUnlockCriteria = [.. diarySetUnlockCriteria];
        _expressionEvaluator = expressionEvaluator;
    }

    public static DiaryAvailabilityResolver Create(IStoryProvider story, ExpressionEvaluator expressionEvaluator) => new(
        story.GetChapterDefinitions().Select(chapter => chapter.ChapterNumber),
        story.GetDiaryDefinitions().Select(diary => new PublishedDiary(diary.ChapterNumber, diary.DiarySetId)),
        story.GetDiarySetDefinitions().Select(set => new DiarySetUnlockCriterion(set.Id, set.UnlockRequirement)),
        expressionEvaluator);

    /// <summary>Whether chapters can be played again at all.</summary>
    public static bool IsChapterReplayabilityEnabled(IFeatureUnlockResolver featureUnlockResolver) =>
        featureUnlockResolver.IsFeatureUnlocked(FeatureUnlock.PlayableDiaries);

    /// <summary>
    /// Runs lazily: rules are evaluated while the caller enumerates, and again on a second pass.
    /// Only diaries of the chapters in _chapters appear, in the order of that array.
    /// </summary>
    public IEnumerable<AvailableDiary> GetAvailableDiaries() => _chapters.SelectMany(GetAvailableDiariesOfChapter);

    public IEnumerable<AvailableDiary> GetAvailableDiariesOfChapter(int chapter) => _publishedDiaries
        .Where(diary => diary.ChapterNumber == chapter && IsDiarySetUnlocked(diary.DiarySetId))
        .Select(ToAvailableDiary);

    /// <summary>
    /// Gives a finished list in ascending chapter order, unlike the lazy queries above. An unlocked
    /// set without published diaries gives an empty list, which makes IsDiarySetAvailable false for
    /// it.
    /// </summary>
    public IReadOnlyList<AvailableDiary> GetAvailableDiariesOfSet(string diarySetId)
    {
        var diaries = _publishedDiaries.Where(diary => diary.DiarySetId == diarySetId).ToList();
        return diaries.Count > 0 && IsDiarySetUnlocked(diarySetId)
            ? [.. diaries.OrderBy(diary => diary.ChapterNumber).Select(ToAvailableDiary)]
            : [];
    }

    public bool IsDiaryAvailable(string diarySetId, int chapter) =>
        GetAvailableDiariesOfChapter(chapter).Any(diary => diary.DiarySetId == diarySetId);

    public bool IsDiarySetAvailable(string diarySetId) => GetAvailableDiariesOfSet(diarySetId).Count > 0;

    /// <summary>
    /// Distinct comes before the filter, so a set with many diaries has its rule evaluated once in
    /// a pass and not once for each diary.
    /// </summary>
    public IEnumerable<string> GetAvailableDiarySetIds() =>
        _publishedDiaries.Select(diary => diary.DiarySetId).Distinct().Where(IsDiarySetUnlocked);

    /// <summary>
    /// A set id without an entry counts as locked, while an entry whose criterion is null or empty
    /// counts as unlocked.
    /// </summary>
    public bool IsDiarySetUnlocked(string diarySetId) =>
        Array.Find(_diarySetUnlockCriteria, set => set.DiarySetId == diarySetId) is { } set
        && (string.IsNullOrEmpty(set.Criterion) || _expressionEvaluator.EvaluateValue(set.Criterion));

    static AvailableDiary ToAvailableDiary(PublishedDiary diary) => new(diary.ChapterNumber, diary.DiarySetId);
}
