/*
 * Registers variables and methods on an evaluator, so that rules can read story progress for the
 * current difficulty, for a named diary set or for an id passed as an argument. The values are
 * delegates that read the StoryProgressModel at evaluation, so later progress shows without
 * another call of Initialize. The id of the highest diary is taken once, during Initialize.
 */
namespace Corvel.Model.Story;

/// <summary>Lets rules ask about the player's progress on every difficulty.</summary>
public static class DiaryExpressionEvaluator
{
    /// <summary>
    /// Returned for a difficulty without stored progress, so a rule about it reads the values of a
    /// new StoryProgress.
    /// </summary>
    static readonly StoryProgress NotBegun = new();

    public static void Initialize(
        ExpressionEvaluator evaluator,
        StoryProgressModel storyProgressModel,
        IStoryProvider storyProvider,
        IDiaryStateResolver diaryStateResolver)
    {
        evaluator
            .SetVariable("Player.IsStoryNormalModeActive", () => storyProgressModel.IsCurrentlyDefaultDifficulty)
            .SetVariable("Player.CurrentStoryDifficulty.Id", () => storyProgressModel.CurrentDifficultyId);
        SetProgressVariables("Player.CurrentStoryDifficulty", () => storyProgressModel.SelectedDifficultyProgress);

        evaluator
            .SetMethod("Player.ChapterProgress", id => ProgressOf(id!).CurrentChapterNumber)
            .SetMethod("Player.MissionProgress", id => ProgressOf(id!).CurrentMissionNumber)
            .SetMethod("Player.ChapterIsCompleted", id => ProgressOf(id!).ChapterIsCompleted);

        // A set with the id Hard gives Player.Hard.ChapterProgress, Player.Hard.MissionProgress
        // and Player.Hard.ChapterIsCompleted.
        foreach (var set in storyProvider.GetDiarySetDefinitions())
            SetProgressVariables("Player." + set.Id, () => ProgressOf(set.Id));

        // Asked here and not inside a delegate, so the resolver must be ready to answer when
        // Initialize is called.
        var highestDiary = diaryStateResolver.GetHighestDiarySetId();
        evaluator.SetVariable("Player.HighestDiary.Id", () => highestDiary);
        SetProgressVariables("Player.HighestDiary", () => ProgressOf(highestDiary));

        StoryProgress ProgressOf(string difficultyId) =>
            storyProgressModel.ProgressByDifficulty.GetValueOrDefault(difficultyId, NotBegun);

        void SetProgressVariables(string prefix, Func<StoryProgress> getProgress) => evaluator
            .SetVariable(prefix + ".ChapterProgress", () => getProgress().CurrentChapterNumber)
            .SetVariable(prefix + ".MissionProgress", () => getProgress().CurrentMissionNumber)
            .SetVariable(prefix + ".ChapterIsCompleted", () => getProgress().ChapterIsCompleted);
    }
}
