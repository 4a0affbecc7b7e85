namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Takes the player to a mission of the story or of a diary, as if everything before it were won.</summary>
public sealed class ReachMissionCommand : DeveloperCommand
{
    [JsonProperty]
    int _chapter;

    [JsonProperty]
    int _mission;

    [JsonProperty]
    bool _isChapterCompleted;

    [JsonProperty]
    string _difficulty = StoryProgressModel.DefaultDifficultyId;

    public ReachMissionCommand()
    {
    }

    /// <param name="isChapterCompleted">The mission is the chapter's last, and won.</param>
    /// <param name="difficulty">The diary; without one it is the story itself.</param>
    public ReachMissionCommand(
        PlayerModel player, int chapter, int mission, bool isChapterCompleted = false, string difficulty = StoryProgressModel.DefaultDifficultyId) : base(player) =>
        (_chapter, _mission, _isChapterCompleted, _difficulty) = (chapter, mission, isChapterCompleted, difficulty);

    public override void Execute(ModelCommandContext context)
    {
        var story = context.GetStoryProvider();
        if (_chapter < 1 || _chapter > story.ChapterDefinitionCount || _mission < 1 || _mission > story.GetChapterMissionCount(_chapter))
            throw new InvalidOperationException($"The story has no mission {_chapter}-{_mission}.");
        Player.StoryProgressModel.InitializeProgressForDifficultyIfNecessary(_difficulty);
        var progress = Player.StoryProgressModel.ProgressByDifficulty[_difficulty];
        (progress.CurrentChapterNumber, progress.CurrentMissionNumber, progress.ChapterIsCompleted) = (_chapter, _mission, _isChapterCompleted);
        progress.HasPlayerSeenCurrentMission = false;
        if (_difficulty == StoryProgressModel.DefaultDifficultyId) UpdateChapterTokensService.UpdateChapterTokens(Player.MainInventory, _chapter - 1);
    }
}
