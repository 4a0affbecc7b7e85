namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>The player's generators in the order in which they were built.</summary>
public sealed class ResourceGeneratorModel : Model
{
    [JsonProperty("Generators")]
    List<ResourceGeneratorInstance> _generators = [];

    /// <summary>False after every load, until the generators have met the present content.</summary>
    [JsonIgnore]
    public bool Initialized { get; private set; }

    /// <summary>
    /// A generator that content no longer knows stays, and makes nothing. One whose level is gone has the highest there is.
    /// </summary>
    public void StartupInitialize(IContentManager contentManager, IAnalyticsManager? analytics)
    {
        if (Initialized) throw new InvalidOperationException("Resource generator has already been initialized");
        var levels = contentManager.GetGameData().ResourceGeneratorDefinitions;
        foreach (var generator in _generators)
        {
            if (levels.Where(level => level.Name == generator.Name && level.Level <= generator.Level).MaxBy(level => level.Level) is { } definition)
                generator.Initialize(definition, contentManager);
            analytics?.RegisterAnalyzable(generator, null);
        }
        Initialized = true;
    }

    public ResourceGeneratorInstance CreateResourceGenerator(
        ResourceGeneratorDefinition definition, long currentTimestamp, IContentManager contentManager)
    {
        if (HasGenerator(definition.Name))
            throw new InvalidOperationException($"Tried to create generator {definition.Name} which already exists");
        var generator = new ResourceGeneratorInstance { ClaimTimestamp = currentTimestamp };
        generator.Initialize(definition, contentManager);
        _generators.Add(generator);
        return generator;
    }

    public IReadOnlyList<ResourceGeneratorInstance> GetGenerators() => Initialized
        ? _generators
        : throw new InvalidOperationException("Generators accessed before they were initialized");

    public bool HasGenerator(string name) => GetGenerator(name) is not null;

    public ResourceGeneratorInstance? GetGenerator(string name) =>
        GetGenerators().FirstOrDefault(generator => generator.Name == name);
}
