namespace Corvel.Model.Story;

/// <summary>A diary that is out, whether or not the player may open its set.</summary>
public sealed record PublishedDiary(int ChapterNumber, string DiarySetId);
