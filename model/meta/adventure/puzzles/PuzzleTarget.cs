/*
 * Implements the two ways a target answers a trigger's move. PuzzleTarget only counts moves,
 * whichever trigger made them, while TriggersInSecondPositionPuzzleTarget remembers the last
 * snapshot received from each of its triggers. Both work out State from what they store, so State
 * itself is not saved.
 */
namespace Corvel.Model.Adventure.Puzzles;

using Newtonsoft.Json;

/// <summary>Changes each time one of its triggers moves, and begins again after its last state.</summary>
public sealed class PuzzleTarget : IPuzzleTarget
{
    [JsonProperty("StateCount")]
    int _stateCount;

    [JsonProperty("ManipulationCount")]
    int _manipulationCount;

    public PuzzleTarget()
    {
    }

    public PuzzleTarget(string id, int stateCount)
    {
        id.ThrowIfNull(nameof(id));
        // Zero would make State divide by zero.
        stateCount.ThrowIfNotPositive(nameof(stateCount));
        Id = id;
        _stateCount = stateCount;
    }

    public string Id { get; set; } = null!;

    /// <summary>
    /// With 3 states, the fourth move gives 4 % 3 = 1.
    /// </summary>
    [JsonIgnore]
    public int State => _manipulationCount % _stateCount;

    public void Manipulate(PuzzleTriggerSnapshot triggerSnapshot) => _manipulationCount++;
}

/// <summary>Open while all its triggers are in their second position.</summary>
public sealed class TriggersInSecondPositionPuzzleTarget : IPuzzleTarget
{
    [JsonProperty("TriggerSnapshots")]
    PuzzleTriggerSnapshot[] _triggerSnapshots = [];

    public TriggersInSecondPositionPuzzleTarget()
    {
    }

    public TriggersInSecondPositionPuzzleTarget(string id, PuzzleTriggerSnapshot[] initialTriggerSnapshots)
    {
        id.ThrowIfNull(nameof(id));
        initialTriggerSnapshots.ThrowIfNull(nameof(initialTriggerSnapshots));
        Id = id;
        _triggerSnapshots = initialTriggerSnapshots;
    }

    public string Id { get; set; } = null!;

    /// <summary>
    /// 1 is open, 0 closed. A single trigger out of position 1 closes it, and with no snapshots it
    /// is open.
    /// </summary>
    [JsonIgnore]
    public int State => _triggerSnapshots.All(trigger => trigger.TriggerPositionIndex == 1) ? 1 : 0;

    public void Manipulate(PuzzleTriggerSnapshot triggerSnapshot)
    {
        var place = Array.FindIndex(_triggerSnapshots, known => known.TriggerId == triggerSnapshot.TriggerId);
        // Triggers not given to the constructor are ignored.
        if (place >= 0) _triggerSnapshots[place] = triggerSnapshot;
    }
}
