namespace Corvel.UI.Story;

/// <summary>The step from a finished chapter to the next one.</summary>
static class FinishedChapter
{
    /// <summary>Each diary turns its own pages: the story's command refuses them.</summary>
    public static IModelCommand Leave(StoryProgressModel progress, PlayerModel player) => progress.IsCurrentlyDefaultDifficulty
        ? new UpdateStoryChapterProgressCommand(progress, player.MainInventory, player)
        : new UpdateDiarySetChapterProgressCommand(progress, player, progress.CurrentDifficultyId);
}
