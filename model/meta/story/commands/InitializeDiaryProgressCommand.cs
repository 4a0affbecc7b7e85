namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Opens the first chapter of every diary set that has come out since the last session.</summary>
public sealed class InitializeDiaryProgressCommand : ModelCommand
{
    [JsonProperty] ModelRef<StoryProgressModel>? _storyProgressModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProviderModel;

    public InitializeDiaryProgressCommand() { }

    public InitializeDiaryProgressCommand(StoryProgressModel storyProgressModel, IIocProviderModel iocProviderModel)
    {
        _storyProgressModel = storyProgressModel.ToRef();
        _iocProviderModel = iocProviderModel.ToRef();
    }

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
