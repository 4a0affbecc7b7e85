/*
 * Wraps the player's generators in view models and finds them by name. The list is built on first
 * read and then kept, so each wrapper keeps what it remembers between reads, such as the amounts
 * last seen.
 */
namespace Corvel.UI;

/// <summary>The player's generators, and above all the wireless.</summary>
public sealed class ResourceGeneratorRootViewModel(
    PlayerModel player, CommandPipeline pipeline, MetricPrefixFormatter metricPrefixFormatter, ILocalizationProvider localization) : IViewModel
{
    List<ResourceGeneratorViewModel>? _generators;

    public IReadOnlyList<ResourceGeneratorViewModel> GeneratorViewModels => _generators ??=
        [.. player.ResourceGenerator.GetGenerators().Select(generator => new ResourceGeneratorViewModel(generator, player, pipeline, metricPrefixFormatter, localization))];

    /// <summary>
    /// Needs the configured name to be among the player's generators.
    /// </summary>
    public ResourceGeneratorViewModel BasicGeneratorViewModel =>
        GetGeneratorViewModel(pipeline.GetConfigProvider().GetBasicGeneratorName())!;

    public ResourceGeneratorViewModel? GetGeneratorViewModel(string generatorName) =>
        GeneratorViewModels.FirstOrDefault(generator => generator.GeneratorName == generatorName);
}
