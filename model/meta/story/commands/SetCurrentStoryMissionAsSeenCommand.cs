namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>The map has shown the player the way to the current mission.</summary>
public sealed class SetCurrentStoryMissionAsSeenCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<StoryProgressModel>? _storyProgressModel;

    public SetCurrentStoryMissionAsSeenCommand()
    {
    }

    public SetCurrentStoryMissionAsSeenCommand(StoryProgressModel storyProgressModel) =>
        _storyProgressModel = storyProgressModel.ToRef();

    public override void Execute(ModelCommandContext context) =>
        _storyProgressModel.GetRequired().SelectedDifficultyProgress.HasPlayerSeenCurrentMission = true;
}
