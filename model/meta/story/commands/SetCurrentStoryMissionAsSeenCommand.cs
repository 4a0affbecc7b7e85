namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>The map has shown the player the way to the current mission.</summary>
public sealed class SetCurrentStoryMissionAsSeenCommand(StoryProgressModel storyProgressModel) : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel = storyProgressModel?.ToRef();

    public SetCurrentStoryMissionAsSeenCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) =>
        _storyProgressModel.GetRequired().SelectedDifficultyProgress.HasPlayerSeenCurrentMission = true;
}
