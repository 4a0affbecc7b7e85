/*
 * Implements the two ways a trigger moves when the player uses it. PuzzleTrigger counts
 * interactions and derives its position from the count; ChangesToSecondStatePuzzleTrigger stores
 * its position, which goes from 0 to 1 and stays there. Either one gives its position to targets
 * as a snapshot, to be taken after Interact.
 */
namespace Corvel.Model.Adventure.Puzzles;

using Newtonsoft.Json;

/// <summary>Goes from position to position, and round again.</summary>
public sealed class PuzzleTrigger : IPuzzleTrigger
{
    [JsonProperty("PositionCount")]
    int _positionCount;

    [JsonProperty("InitialState")]
    int _initialState;

    [JsonProperty("InteractionCount")]
    int _interactionCount;

    public PuzzleTrigger()
    {
    }

    public PuzzleTrigger(string id, int positionCount, int initialState)
    {
        id.ThrowIfNull(nameof(id));
        positionCount.ThrowIfNotPositive(nameof(positionCount));
        initialState.ThrowIfNegative(nameof(initialState));
        // Positions run from 0 to positionCount - 1, so 3 positions allow a start at 0, 1 or 2.
        initialState.ThrowIfMoreThan(positionCount - 1, nameof(initialState));
        Id = id;
        _positionCount = positionCount;
        _initialState = initialState;
    }

    public string Id { get; set; } = null!;

    /// <summary>
    /// Starting at 2 of 3 positions, two interactions give (2 + 2) % 3 = 1.
    /// </summary>
    [JsonIgnore]
    public int State => (_initialState + _interactionCount) % _positionCount;

    public void Interact() => _interactionCount++;

    /// <summary>
    /// The record is a fixed picture; later interactions do not change it.
    /// </summary>
    public PuzzleTriggerSnapshot GetSnapshot() => new(Id, State, _positionCount);
}

/// <summary>Moves once, and stays as it is then.</summary>
public sealed class ChangesToSecondStatePuzzleTrigger : IPuzzleTrigger
{
    [JsonProperty("PositionCount")]
    int _positionCount;

    public ChangesToSecondStatePuzzleTrigger()
    {
    }

    public ChangesToSecondStatePuzzleTrigger(string id, int positionCount)
    {
        id.ThrowIfNull(nameof(id));
        positionCount.ThrowIfNotPositive(nameof(positionCount));
        Id = id;
        _positionCount = positionCount;
    }

    public string Id { get; set; } = null!;

    /// <summary>
    /// The attribute lets Newtonsoft.Json use the private setter when loading.
    /// </summary>
    [JsonProperty("CurrentStateIndex")]
    public int State { get; private set; }

    public void Interact() => State = 1;

    public PuzzleTriggerSnapshot GetSnapshot() => new(Id, State, _positionCount);
}
