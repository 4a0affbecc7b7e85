/*
 * Gives access to the labs and their variants, and looks up one lab by its variant id.
 */
namespace Corvel.Model.Lab;

/// <summary>Finds labs.</summary>
public interface ILabDefinitionProvider
{
    IReadOnlyCollection<LabDefinition> Definitions { get; }

    IEnumerable<LabVariantDefinition> AllVariants { get; }

    LabDefinition GetLab(string labVariant);
}
