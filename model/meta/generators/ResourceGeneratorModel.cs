namespace Corvel.Model;

using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>The player's generators in the order in which they were built.</summary>
public sealed class ResourceGeneratorModel : Model
{
    [JsonProperty]
    List<ResourceGeneratorInstance> _generators = [];

    public IReadOnlyList<ResourceGeneratorInstance> GetGenerators() => _generators;

    public ResourceGeneratorInstance? GetGenerator(string name) => _generators.Find(generator => generator.Name == name);
}
