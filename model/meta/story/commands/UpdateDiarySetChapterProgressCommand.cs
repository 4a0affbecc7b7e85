/*
 * Moves the selected diary set on from its finished chapter. Execute first makes sure that a diary
 * set is selected and that it is the one the command was built for, then hands the work to the
 * progress model together with the story data and the availability resolver.
 */
namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>The player leaves a finished chapter of a diary set for the next one.</summary>
public sealed class UpdateDiarySetChapterProgressCommand : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty] string _diarySetId = "";

    public UpdateDiarySetChapterProgressCommand() { }

    public UpdateDiarySetChapterProgressCommand(
        StoryProgressModel storyProgressModel, IIocProviderModel iocProvider, string diarySetId)
    {
        // Only null is refused here; an empty id is caught in Execute if it differs from the
        // selected one.
        diarySetId.ThrowIfNull(nameof(diarySetId));
        _storyProgressModel = storyProgressModel.ToRef();
        _iocProvider = iocProvider.ToRef();
        _diarySetId = diarySetId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var story = _storyProgressModel.GetRequired();
        if (story.IsCurrentlyDefaultDifficulty)
            throw new InvalidOperationException(
                $"Tried to update chapter progress for Diary Set {_diarySetId} while in default Story difficulty.");
        if (story.CurrentDifficultyId != _diarySetId)
            throw new InvalidOperationException(
                $"Tried to update chapter progress for {_diarySetId} but current Diary Set is {story.CurrentDifficultyId}.");
        // This call is given no set id and so cannot tell which set was meant. The two checks
        // above are what ties it to _diarySetId.
        story.CompleteFinishedChapter(
            context.GetStoryProvider(), _iocProvider.GetRequired().GetRequiredSingleton<IDiaryAvailabilityResolver>());
    }
}
