namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Returns to the normal story when the chosen diary set has closed since the last session.</summary>
public sealed class InitializeStoryDifficultyForSessionCommand(
    PlayerModel playerModel, IAvailabilityResolverModel featureUnlockResolver) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _featureUnlockResolver = featureUnlockResolver?.ToRef();

    public InitializeStoryDifficultyForSessionCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var diaries = player.GetRequiredSingleton<IDiaryAvailabilityResolver>();
        var story = player.StoryProgressModel;
        var staysOpen = DiaryAvailabilityResolver.IsChapterReplayabilityEnabled(_featureUnlockResolver.GetRequired())
            && diaries.IsDiarySetAvailable(story.CurrentDifficultyId);
        if (!staysOpen) story.SetDifficulty(StoryProgressModel.DefaultDifficultyId);
    }
}
