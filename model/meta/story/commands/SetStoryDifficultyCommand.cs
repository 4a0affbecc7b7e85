/*
 * Switches the story to another difficulty. Execute lets the default difficulty through unchecked,
 * so the way back to the normal story does not depend on an unlock. For another id, ThrowIfLocked
 * must pass first, and because it throws, SetDifficulty is not reached for a locked set.
 */
namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>The player chooses a diary set, or returns to the normal story.</summary>
public sealed class SetStoryDifficultyCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] string _difficultyId = "";

    public SetStoryDifficultyCommand() { }

    public SetStoryDifficultyCommand(PlayerModel playerModel, string difficultyId)
    {
        // An empty id is refused here, although the field starts out empty for the deserializer.
        difficultyId.ThrowIfNullOrEmpty(nameof(difficultyId));
        _playerModel = playerModel.ToRef();
        _difficultyId = difficultyId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        if (_difficultyId != StoryProgressModel.DefaultDifficultyId)
            ThrowIfLocked(context.GetStoryProvider(), player.AvailabilityResolver);
        player.StoryProgressModel.SetDifficulty(_difficultyId);
    }

    void ThrowIfLocked(IStoryProvider story, IAvailabilityResolverModel availability)
    {
        // The feature as a whole is tested before the single set is looked up.
        if (!DiaryAvailabilityResolver.IsChapterReplayabilityEnabled(availability))
            throw new InvalidOperationException(
                $"Cannot set Story difficulty when {FeatureUnlock.PlayableDiaries} hasn't been unlocked.");
        var set = story.GetDiarySetDefinition(_difficultyId);
        // A set without a requirement of its own is open as soon as the feature is.
        if (!string.IsNullOrEmpty(set.UnlockRequirement) && !availability.EvaluateRule(set.UnlockRequirement))
            throw new InvalidOperationException(
                $"Cannot set Story difficulty {set.Id} when its unlock requirements {set.UnlockRequirement} haven't been met.");
    }
}
