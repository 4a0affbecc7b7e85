namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>Gives a loaded player the services that know the diaries, once.</summary>
public sealed class RegisterDiaryModelSideDependenciesCommand : ModelCommand
{
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;

    public RegisterDiaryModelSideDependenciesCommand() { }

    public RegisterDiaryModelSideDependenciesCommand(
        IIocProviderModel iocProvider, IFeatureUnlockResolver featureUnlockResolver)
    {
        featureUnlockResolver.ThrowIfNull(nameof(featureUnlockResolver));
        _iocProvider = iocProvider.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _iocProvider.GetRequired();
        var story = context.GetStoryProvider();
        var rules = player.GetRequiredSingleton<ExpressionEvaluator>();
        player.Services
            .RegisterSingleton<IDiaryProgressInitializationService>(new DiaryProgressInitializationService())
            .RegisterSingleton<IDiaryAvailabilityResolver>(DiaryAvailabilityResolver.Create(story, rules))
            .RegisterSingleton<IPublishedDiaryService>(
                new PublishedDiaryService(story.GetDiarySetDefinitions().Select(set => set.Id)));
    }
}
