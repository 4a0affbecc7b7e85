/*
 * Holds a position in the story. HasCompleted takes chapters behind the current one as done, and
 * the current one only when its flag is set.
 */
namespace Corvel.Model.Story;

/// <summary>How far the player is on one difficulty.</summary>
public sealed record DiarySetProgress(
    string DiarySetId,
    int CurrentChapter,
    int CurrentMission,
    bool IsCurrentChapterCompleted,
    bool HasPlayerSeenCurrentMission)
{
    public bool IsUntouched => CurrentChapter == 1 && CurrentMission == 1;

    public bool HasCompleted(int chapter) =>
        chapter < CurrentChapter || (chapter == CurrentChapter && IsCurrentChapterCompleted);
}
