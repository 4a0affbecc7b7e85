namespace Corvel.Model.Story;

/// <summary>A mission as a step through its chapter on one difficulty.</summary>
public sealed record Milestone(string DifficultyId, int ChapterNumber, int MissionNumber);
