/*
 * Holds the floors of one lab and answers which of them are open. It has two phases: AddFloor
 * collects floors in any order, then Seal sorts and checks them once and for all. The availability
 * queries require the sealed state, because they take a floor's position in the list as its number
 * minus one. GetFloor rests on HasFloor, and that on MaxAvailableFloorIndex.
 */
namespace Corvel.Model.Lab;

/// <summary>A lab with its floors in order. It takes floors until it is sealed and answers only then.</summary>
public sealed class LabDefinition : IReadOnlyLabDefinition
{
    /// <summary>
    /// Floor numbers start at 1 and list positions at 0; this constant converts between them.
    /// </summary>
    public const int FirstFloorIndex = 1;

    List<LabFloorDefinition> _labFloors = [];
    /// <summary>
    /// Not set in the constructor, so it starts at its default, which is meant to be
    /// InsertingFloors.
    /// </summary>
    EnumStateMachine<LabDefinitionState> _state;

    public LabDefinition(LabVariantDefinition definition)
    {
        definition.ThrowIfNull(nameof(definition));
        LabVariantDefinition = definition;
    }

    public LabVariantDefinition LabVariantDefinition { get; }

    public int FloorCount => _labFloors.Count;

    /// <summary>
    /// Has no state check, unlike the availability queries. Before sealing it shows the floors as
    /// they were added, and Seal puts a new list in its place.
    /// </summary>
    public IReadOnlyList<LabFloorDefinition> FloorsForValidation => _labFloors;

    public void AddFloor(LabFloorDefinition floor)
    {
        _state.EnsureState(LabDefinitionState.InsertingFloors);
        floor.ThrowIfNull(nameof(floor));
        // A floor of another variant would disturb the numbering, so it is refused on entry.
        if (floor.LabVariantId != LabVariantDefinition.Id)
            throw new InvalidOperationException(
                $"Variant id {floor.LabVariantId} of a floor {floor.Id} doesn't match lab variant {LabVariantDefinition.Id}");
        _labFloors.Add(floor);
    }

    /// <summary>Puts the floors in order and refuses gaps and repetitions.</summary>
    public void Seal()
    {
        _state.EnsureState(LabDefinitionState.InsertingFloors);
        if (_labFloors.Count == 0)
            throw new InvalidOperationException("There are no matching floors for lab " + LabVariantDefinition.Id);
        _labFloors = [.. _labFloors.OrderBy(floor => floor.FloorNumber)];
        // After sorting, position i must hold number i + 1. Numbers 3, 1, 2 pass as 1, 2, 3. With
        // 1, 3 position 1 expects 2 and finds 3, a gap; with 1, 1, 2 it expects 2 and finds 1, a
        // repetition.
        for (var i = 0; i < _labFloors.Count; i++)
        {
            var expected = i + FirstFloorIndex;
            if (_labFloors[i].FloorNumber != expected)
                throw new InvalidOperationException(
                    $"Floor numbering has gone wrong. Expected floor number is {expected}, "
                    + $"actual {_labFloors[i].FloorNumber} for floor with id {_labFloors[i].Id}");
        }
        // The state changes last, so a lab that failed a check does not answer queries.
        _state.SwitchState(LabDefinitionState.Sealed);
    }

    public bool HasFloor(int floorNumber, IAvailabilityResolverModel availabilityResolver, long time)
    {
        _state.EnsureState(LabDefinitionState.Sealed);
        floorNumber.ThrowIfNotPositive(nameof(floorNumber));
        // Compares positions: if the highest open position is 2, floor 3 gives 2 and is there,
        // while floor 4 gives 3 and is not.
        return MaxAvailableFloorIndex(availabilityResolver, time) >= floorNumber - FirstFloorIndex;
    }

    public int MaxAvailableFloorIndex(IAvailabilityResolverModel availabilityResolver, long time)
    {
        _state.EnsureState(LabDefinitionState.Sealed);
        // The search stops at the first closed floor, and the one before it is the result. With
        // five floors and the third closed it finds 2 and returns 1, which is floor 2. If none is
        // closed, FindIndex gives -1 and the result is 4. If the first is closed, the result is
        // -1.
        var firstClosed = _labFloors.FindIndex(floor => !availabilityResolver.IsDefinitionAvailable(floor, time));
        return (firstClosed < 0 ? _labFloors.Count : firstClosed) - 1;
    }

    /// <summary>
    /// HasFloor also guards the index: it rejects numbers below 1 with its own exception, and
    /// numbers beyond the open floors lead to the ArgumentException here.
    /// </summary>
    public LabFloorDefinition GetFloor(int floorNumber, IAvailabilityResolverModel availabilityResolver, long time) =>
        HasFloor(floorNumber, availabilityResolver, time)
            ? _labFloors[floorNumber - FirstFloorIndex]
            : throw new ArgumentException(
                $"Floor number {floorNumber} is not defined or available for lab variant {LabVariantDefinition.Id}");

    enum LabDefinitionState
    {
        /// <summary>
        /// Zero, and thus the default value of the enum.
        /// </summary>
        InsertingFloors = 0,
        Sealed = 1,
    }
}
