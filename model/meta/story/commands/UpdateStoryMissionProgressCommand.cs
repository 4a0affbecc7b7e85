/*
 * Carries a won mission over into the story progress. Execute resolves its references, drops
 * missions that were not won or do not belong to the current chapter, and lets the progress model
 * do the advance. The result of that call then decides whether chapter tokens are updated.
 */
namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Opens what lies behind a won story mission. Sent again, it does not open a second chapter.</summary>
public sealed class UpdateStoryMissionProgressCommand(
    StoryProgressModel storyProgressModel, CurrentMissionModel concludedMissionModel, PlayerModel playerModel,
    IAvailabilityResolverModel featureUnlockResolver) : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel = storyProgressModel?.ToRef();
    [JsonProperty] ModelRef<CurrentMissionModel>? _concludedMissionModel = concludedMissionModel?.ToRef();
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _featureUnlockResolver = featureUnlockResolver?.ToRef();

    public UpdateStoryMissionProgressCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var progress = _storyProgressModel.GetRequired();
        IConcludedMissionModel mission = _concludedMissionModel.GetRequired();
        var player = _playerModel.GetRequired();
        var features = _featureUnlockResolver.GetRequired();
        // A mission without a result is treated like a lost one: the command ends quietly instead
        // of throwing.
        if (mission.Result?.EndCondition != EndCondition.Victory) return;

        var story = context.GetStoryProvider();
        var definition = story.GetMissionDefinition(mission.Id!);
        // Once the story has moved on to chapter 4, a repeated command for a mission of chapter 3
        // stops here.
        if (definition.ChapterNumber != progress.SelectedDifficultyProgress.CurrentChapterNumber) return;
        var result = progress.UpdateStoryProgress(
            definition.ChapterNumber, definition.MissionNumber, story, features,
            player.GetRequiredSingleton<IDiaryAvailabilityResolver>());
        // Diary sets do not touch the tokens. The chapter number comes from the result, because
        // the progress may already stand at the next chapter.
        if (progress.IsCurrentlyDefaultDifficulty && result.ChapterWasCompleted)
            UpdateChapterTokensService.UpdateChapterTokens(player.MainInventory, result.OriginalChapterNumber);
    }
}
