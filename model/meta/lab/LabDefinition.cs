namespace Corvel.Model.Lab;

using Corvel.Model.Battle.Common;
using Corvel.Model.Ged;

/// <summary>A lab with its floors in order. It takes floors until it is sealed and answers only then.</summary>
public sealed class LabDefinition : IReadOnlyLabDefinition
{
    public const int FirstFloorIndex = 1;

    List<LabFloorDefinition> labFloors = [];
    EnumStateMachine<LabDefinitionState> state;

    public LabDefinition(LabVariantDefinition definition)
    {
        definition.ThrowIfNull(nameof(definition));
        LabVariantDefinition = definition;
    }

    public LabVariantDefinition LabVariantDefinition { get; }

    public int FloorCount => labFloors.Count;

    public IReadOnlyList<LabFloorDefinition> FloorsForValidation => labFloors;

    public void AddFloor(LabFloorDefinition floor)
    {
        state.EnsureState(LabDefinitionState.InsertingFloors);
        floor.ThrowIfNull(nameof(floor));
        if (floor.LabVariantId != LabVariantDefinition.Id)
            throw new InvalidOperationException(
                $"Variant id {floor.LabVariantId} of a floor {floor.Id} doesn't match lab variant {LabVariantDefinition.Id}");
        labFloors.Add(floor);
    }

    /// <summary>Puts the floors in order and refuses gaps and repetitions.</summary>
    public void Seal()
    {
        state.EnsureState(LabDefinitionState.InsertingFloors);
        if (labFloors.Count == 0)
            throw new InvalidOperationException("There are no matching floors for lab " + LabVariantDefinition.Id);
        labFloors = [.. labFloors.OrderBy(floor => floor.FloorNumber)];
        for (var i = 0; i < labFloors.Count; i++)
        {
            var expected = i + FirstFloorIndex;
            if (labFloors[i].FloorNumber != expected)
                throw new InvalidOperationException(
                    $"Floor numbering has gone wrong. Expected floor number is {expected}, "
                    + $"actual {labFloors[i].FloorNumber} for floor with id {labFloors[i].Id}");
        }
        state.SwitchState(LabDefinitionState.Sealed);
    }

    public bool HasFloor(int floorNumber, IAvailabilityResolverModel availabilityResolver, long time)
    {
        state.EnsureState(LabDefinitionState.Sealed);
        floorNumber.ThrowIfNotPositive(nameof(floorNumber));
        return MaxAvailableFloorIndex(availabilityResolver, time) >= floorNumber - FirstFloorIndex;
    }

    public int MaxAvailableFloorIndex(IAvailabilityResolverModel availabilityResolver, long time)
    {
        state.EnsureState(LabDefinitionState.Sealed);
        var firstClosed = labFloors.FindIndex(floor => !availabilityResolver.IsDefinitionAvailable(floor, time));
        return (firstClosed < 0 ? labFloors.Count : firstClosed) - 1;
    }

    public LabFloorDefinition GetFloor(int floorNumber, IAvailabilityResolverModel availabilityResolver, long time) =>
        HasFloor(floorNumber, availabilityResolver, time)
            ? labFloors[floorNumber - FirstFloorIndex]
            : throw new ArgumentException(
                $"Floor number {floorNumber} is not defined or available for lab variant {LabVariantDefinition.Id}");

    enum LabDefinitionState
    {
        InsertingFloors = 0,
        Sealed = 1,
    }
}
