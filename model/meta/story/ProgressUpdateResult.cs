namespace Corvel.Model.Story;

/// <summary>What a won mission changed.</summary>
/// <param name="ChapterWasCompleted">The player has moved on to the next chapter.</param>
public sealed record ProgressUpdateResult(bool ChapterWasCompleted, int OriginalChapterNumber, int CurrentChapterNumber);
