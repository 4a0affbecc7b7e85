/*
 * Moves the default difficulty on from its finished chapter and then updates the chapter tokens in
 * the inventory. It throws while a diary set is selected, since the completion call works without
 * being told a difficulty.
 */
namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>The player leaves a finished chapter of the normal story for the next one.</summary>
public sealed class UpdateStoryChapterProgressCommand(
    StoryProgressModel storyProgressModel, InventoryItemCollection inventory, IIocProviderModel iocProvider) : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel = storyProgressModel?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider = iocProvider?.ToRef();

    public UpdateStoryChapterProgressCommand() : this(null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var story = _storyProgressModel.GetRequired();
        // Resolved before the story is touched, so a missing inventory fails without leaving half
        // a change.
        var inventory = _inventory.GetRequired();
        if (!story.IsCurrentlyDefaultDifficulty)
            throw new InvalidOperationException(
                $"Tried to update chapter progress for default Story difficulty while in {story.CurrentDifficultyId}.");
        story.CompleteFinishedChapter(
            context.GetStoryProvider(), _iocProvider.GetRequired().GetRequiredSingleton<IDiaryAvailabilityResolver>());
        // Has to follow the completion, because the chapter is read anew: after a move from 3 to
        // 4, this passes 3, the chapter just left.
        UpdateChapterTokensService.UpdateChapterTokens(inventory, story.DefaultDifficultyChapter - 1);
    }
}
