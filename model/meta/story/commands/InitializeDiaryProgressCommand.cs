namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Opens the first chapter of every diary set that has come out since the last session.</summary>
public sealed class InitializeDiaryProgressCommand(
    StoryProgressModel storyProgressModel, IIocProviderModel iocProviderModel) : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel = storyProgressModel?.ToRef();
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProviderModel = iocProviderModel?.ToRef();

    public InitializeDiaryProgressCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var story = _storyProgressModel.GetRequired();
        var player = _iocProviderModel.GetRequired();
        var published = player.GetRequiredSingleton<IPublishedDiaryService>().GetPublishedDiarySetIds();
        var newSets = player.GetRequiredSingleton<IDiaryProgressInitializationService>()
            .WhichSetsRequireInitialization(published, story.GetNonDefaultProgressIds());
        foreach (var set in newSets)
            story.InitializeProgressForDifficultyIfNecessary(set);
    }
}
