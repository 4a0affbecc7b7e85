namespace Corvel.Model.Story;

/// <summary>The progress on every difficulty, the easiest first.</summary>
public sealed record DiariesState(IReadOnlyList<DiarySetProgress> OrderedDiaryProgresses);
