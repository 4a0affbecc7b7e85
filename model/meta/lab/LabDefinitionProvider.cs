/*
 * Builds the labs from two flat lists, variants and floors, and serves them by variant id. The
 * constructor does the work in three passes: create a lab per variant, hand each floor to its lab,
 * seal them all. A mistake in the data throws there, so a provider that exists holds sealed labs.
 */
namespace Corvel.Model.Lab;

/// <summary>The labs of the game, each with its floors.</summary>
public sealed class LabDefinitionProvider : ILabDefinitionProvider
{
    readonly OrderedDictionary<string, LabDefinition> _labDefinitions = [];

    public LabDefinitionProvider(
        IReadOnlyCollection<LabVariantDefinition>? variants, IReadOnlyCollection<LabFloorDefinition>? allFloors)
    {
        variants.ThrowIfNullOrEmpty(nameof(variants));
        allFloors.ThrowIfNullOrEmpty(nameof(allFloors));
        // Add throws on a repeated variant id. All variants are entered before the first floor, so
        // the order of the floor list does not matter.
        foreach (var variant in variants)
            _labDefinitions.Add(variant.Id, new LabDefinition(variant));
        foreach (var floor in allFloors)
        {
            if (!_labDefinitions.TryGetValue(floor.LabVariantId, out var lab))
                throw new InvalidOperationException(
                    $"Found a floor with Lab Variant {floor.LabVariantId}, "
                    + "but this lab variant wasn't defined in LabVariantDefinition");
            lab.AddFloor(floor);
        }
        // Sealing waits until the last floor is handed out, since a sealed lab takes no more. A
        // variant without floors fails here.
        foreach (var lab in _labDefinitions.Values)
            lab.Seal();
    }

    public IReadOnlyCollection<LabDefinition> Definitions => _labDefinitions.Values;

    /// <summary>
    /// Evaluated anew on each enumeration, in the order in which the variants were given.
    /// </summary>
    public IEnumerable<LabVariantDefinition> AllVariants => _labDefinitions.Values.Select(lab => lab.LabVariantDefinition);

    /// <summary>
    /// An unknown id throws instead of returning null, so callers need no null test.
    /// </summary>
    public LabDefinition GetLab(string labVariant)
    {
        labVariant.ThrowIfNullOrEmpty(nameof(labVariant));
        return _labDefinitions.TryGetValue(labVariant, out var lab)
            ? lab
            : throw new ArgumentException($"Lab variant with id {labVariant} is not found");
    }
}
