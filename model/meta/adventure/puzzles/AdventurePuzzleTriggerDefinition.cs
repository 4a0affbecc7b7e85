namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>A lever of the map that moves targets. It shares its id with its node.</summary>
public sealed class AdventurePuzzleTriggerDefinition(
    string id,
    int state,
    string targetIds,
    PuzzleTriggerBehavior behavior,
    TileIndex coordinates,
    IReadOnlyList<AdventurePuzzleTriggerStateDefinition>? states,
    string? puzzleId) : IGameDataEntry
{
    public string Id { get; } = id;

    /// <summary>The position in which it starts.</summary>
    public int State { get; } = state;

    public IReadOnlyList<string> TargetIds { get; } = targetIds.Split(',');

    public PuzzleTriggerBehavior Behavior { get; } = behavior;

    public TileIndex Coordinates { get; } = coordinates;

    public IReadOnlyList<AdventurePuzzleTriggerStateDefinition>? States { get; } = states;

    /// <summary>The puzzle whose conditions may lock the trigger, if any.</summary>
    public string? PuzzleId { get; } = puzzleId;
}
