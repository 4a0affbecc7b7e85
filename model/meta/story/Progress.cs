namespace Corvel.Model.Story;

/// <summary>Where the player stands on one difficulty.</summary>
public readonly record struct Progress(int Chapter, int Mission, bool IsChapterCompleted);
