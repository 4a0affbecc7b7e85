namespace Corvel.UI.Story;

/// <summary>The wireless beside the map, always as it is now.</summary>
public sealed class StoryViewResourceGeneratorViewModel : IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;
    [Inject] ILocalizationProvider _localization = null!;

    /// <summary>0 until it is full, and 1 from then on.</summary>
    public FixedPoint Progress => Generator.Progress;

    public FixedPoint Fill => new(Generator.Fill);

    public bool IsActive => _player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator);

    public bool IsPileFull => Progress >= 1;

    ResourceGeneratorViewModel Generator => new ResourceGeneratorRootViewModel(_player, _pipeline, _metricPrefixFormatter, _localization).BasicGeneratorViewModel;
}
