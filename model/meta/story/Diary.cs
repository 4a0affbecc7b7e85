/*
 * Serves as a lookup key: being a record struct, two values with the same set id and chapter
 * number are equal.
 */
namespace Corvel.Model.Story;

/// <summary>Names one chapter of one diary set.</summary>
public readonly record struct Diary
{
    public Diary(string diarySetId, int chapterNumber)
    {
        diarySetId.ThrowIfNull(nameof(diarySetId));
        DiarySetId = diarySetId;
        ChapterNumber = chapterNumber;
    }

    public string DiarySetId { get; }

    public int ChapterNumber { get; }
}
