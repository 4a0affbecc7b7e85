namespace Corvel.Model;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>The player's generators in the order in which they were built.</summary>
public sealed class ResourceGeneratorModel : Model
{
    [JsonProperty("Generators")]
    List<ResourceGeneratorInstance> _generators = [];

    public IReadOnlyList<ResourceGeneratorInstance> GetGenerators() => _generators;

    public ResourceGeneratorInstance? GetGenerator(string name) => _generators.Find(generator => generator.Name == name);

    public ResourceGeneratorInstance CreateResourceGenerator(ResourceGeneratorDefinition definition)
    {
        if (GetGenerator(definition.Name) is not null)
            throw new InvalidOperationException($"Tried to create generator {definition.Name} which already exists");
        var generator = new ResourceGeneratorInstance { Name = definition.Name, Level = definition.Level };
        _generators.Add(generator);
        return generator;
    }
}
