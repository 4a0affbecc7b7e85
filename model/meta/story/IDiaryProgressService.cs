namespace Corvel.Model.Story;

/// <summary>Measures how much of a diary is done.</summary>
public interface IDiaryProgressService
{
    /// <summary>From 0 to 1.</summary>
    FixedPoint GetProgress(string diarySetId, int chapterNumber);

    int GetMilestoneCount(string difficultyId, int chapterNumber);

    int GetReachedMilestoneCount(string difficultyId, int chapterNumber);
}
