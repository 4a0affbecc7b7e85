namespace Corvel.Model.Story;

/// <summary>The rule that opens a diary set. A set without one is always open.</summary>
public sealed record DiarySetUnlockCriterion(string DiarySetId, string? Criterion);
