namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Takes the player to a mission of the story, as if everything before it were won.</summary>
public sealed class ReachMissionCommand : DeveloperCommand
{
    [JsonProperty]
    int _chapter;

    [JsonProperty]
    int _mission;

    [JsonProperty]
    bool _isChapterCompleted;

    public ReachMissionCommand()
    {
    }

    /// <param name="isChapterCompleted">The mission is the chapter's last, and won.</param>
    public ReachMissionCommand(PlayerModel player, int chapter, int mission, bool isChapterCompleted = false) : base(player) =>
        (_chapter, _mission, _isChapterCompleted) = (chapter, mission, isChapterCompleted);

    public override void Execute(ModelCommandContext context)
    {
        var story = context.GetStoryProvider();
        if (_chapter < 1 || _chapter > story.ChapterDefinitionCount || _mission < 1 || _mission > story.GetChapterMissionCount(_chapter))
            throw new InvalidOperationException($"The story has no mission {_chapter}-{_mission}.");
        var progress = Player.StoryProgressModel.DefaultDifficultyProgress;
        (progress.CurrentChapterNumber, progress.CurrentMissionNumber, progress.ChapterIsCompleted) = (_chapter, _mission, _isChapterCompleted);
        progress.HasPlayerSeenCurrentMission = false;
        UpdateChapterTokensService.UpdateChapterTokens(Player.MainInventory, _chapter - 1);
    }
}
