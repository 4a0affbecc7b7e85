namespace Corvel.Model.Lab;

/// <summary>A lab whose floors open one after another.</summary>
public interface IReadOnlyLabDefinition
{
    LabVariantDefinition LabVariantDefinition { get; }

    bool HasFloor(int floorNumber, IAvailabilityResolverModel availabilityResolver, long time);

    /// <summary>The position of the highest floor that is open, -1 when none is. A closed floor closes all above it.</summary>
    int MaxAvailableFloorIndex(IAvailabilityResolverModel availabilityResolver, long time);

    LabFloorDefinition GetFloor(int floorNumber, IAvailabilityResolverModel availabilityResolver, long time);
}
