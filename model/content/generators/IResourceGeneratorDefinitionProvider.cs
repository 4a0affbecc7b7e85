namespace Corvel.Model.Ged;

/// <summary>Finds what a resource generator does at each of its levels.</summary>
public interface IResourceGeneratorDefinitionProvider
{
    ContentTable<ResourceGeneratorDefinition> ResourceGeneratorDefinitions { get; }

    ResourceGeneratorDefinition? GetResourceGeneratorDefinition(string generatorName, int level);
}
