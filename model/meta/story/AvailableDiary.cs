namespace Corvel.Model.Story;

/// <summary>A chapter that is open to be played again, on the difficulty of its set.</summary>
public sealed record AvailableDiary(int ChapterNumber, string DiarySetId);
