namespace Corvel.Model.Ged;

/// <summary>Finds resource generator items.</summary>
public interface IGeneratorItemDefinitionProvider
{
    ResourceGeneratorItemDefinition? GetGeneratorItemDefinitionById(string id);
}
