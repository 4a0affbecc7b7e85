namespace Corvel.Model.Lab;

using Corvel.Model.Ged;

/// <summary>Finds labs.</summary>
public interface ILabDefinitionProvider
{
    IReadOnlyCollection<LabDefinition> Definitions { get; }

    IEnumerable<LabVariantDefinition> AllVariants { get; }

    LabDefinition GetLab(string labVariant);
}
