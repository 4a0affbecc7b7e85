namespace Corvel.Model.Story;

using System.Diagnostics.CodeAnalysis;

/// <summary>Tells what the player can do with a diary.</summary>
public interface IDiaryStateResolver
{
    bool CanDiaryBePlayed(AvailableDiary diary);

    bool IsDiaryLocked(AvailableDiary diary);

    bool IsDiaryCompleted(AvailableDiary diary);

    /// <summary>The diary is next in its set, and the player has not begun it.</summary>
    bool IsDiaryWaitingToBeStarted(AvailableDiary diary);

    /// <summary>Whether the set may move on to the chapter without overtaking an easier one or falling behind a harder one.</summary>
    bool IsProgressingDiarySetToChapterAllowed(string diarySetId, int chapterNumber);

    /// <summary>The hardest set that the player has begun.</summary>
    string GetHighestDiarySetId();

    /// <summary>Whether the chapter is done on every easier difficulty.</summary>
    bool HorizontalProgressCriteriaIsMet(AvailableDiary diary);

    /// <summary>Whether the set itself has come as far as the chapter.</summary>
    bool VerticalProgressCriteriaIsMet(AvailableDiary diary);

    bool TryGetPreviousDiarySetId(AvailableDiary diary, [NotNullWhen(true)] out string? previousDiaryId);
}

public static class DiaryStates
{
    /// <summary>Whether there is a fight left, in the story itself or in one of its diaries.</summary>
    public static bool CanAnyBePlayed(this IDiaryStateResolver states, IDiaryAvailabilityResolver diaries) =>
        diaries.GetAvailableDiaries().Any(states.CanDiaryBePlayed);
}
