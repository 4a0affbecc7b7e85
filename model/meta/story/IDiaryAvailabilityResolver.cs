namespace Corvel.Model.Story;

/// <summary>Tells which diaries are out and open to the player.</summary>
public interface IDiaryAvailabilityResolver
{
    /// <summary>Chapter by chapter.</summary>
    IEnumerable<AvailableDiary> GetAvailableDiaries();

    IEnumerable<AvailableDiary> GetAvailableDiariesOfChapter(int chapter);

    IReadOnlyList<AvailableDiary> GetAvailableDiariesOfSet(string diarySetId);

    bool IsDiaryAvailable(string diarySetId, int chapter);

    bool IsDiarySetAvailable(string diarySetId);

    IEnumerable<string> GetAvailableDiarySetIds();
}
