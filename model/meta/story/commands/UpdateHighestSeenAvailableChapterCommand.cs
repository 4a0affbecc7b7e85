/*
 * Raises the stored mark of the highest chapter seen as available for one difficulty. The
 * constructor checks the arguments, and Execute finds that difficulty's progress, which need not
 * be the selected one, and throws if there is none.
 */
namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Remembers how far the chapter selection has been open before the player's eyes.</summary>
public sealed class UpdateHighestSeenAvailableChapterCommand : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel;
    [JsonProperty] string _difficultyId = "";
    [JsonProperty] int _seenAvailableChapter;

    public UpdateHighestSeenAvailableChapterCommand() { }

    public UpdateHighestSeenAvailableChapterCommand(
        StoryProgressModel storyProgressModel, string difficultyId, int seenAvailableChapter)
    {
        difficultyId.ThrowIfNullOrEmpty(nameof(difficultyId));
        // Zero is allowed; only negative numbers are refused.
        if (seenAvailableChapter < 0)
            throw new ArgumentException($"seenAvailableChapter {seenAvailableChapter} can't be negative. ");
        _storyProgressModel = storyProgressModel.ToRef();
        _difficultyId = difficultyId;
        _seenAvailableChapter = seenAvailableChapter;
    }

    public override void Execute(ModelCommandContext context)
    {
        if (!_storyProgressModel.GetRequired().TryGetProgressForDifficulty(_difficultyId, out var progress))
            throw new InvalidOperationException(
                $"Cannot update highest seen available chapter for non-existent difficulty {_difficultyId}.");
        // The mark can only rise: with 5 stored, a seen chapter 3 leaves 5 and a seen chapter 7
        // makes it 7. Running the command twice therefore does no harm.
        progress.HighestSeenAvailableChapter = System.Math.Max(progress.HighestSeenAvailableChapter, _seenAvailableChapter);
    }
}
