namespace Corvel.Model.Adventure.Puzzles;

/// <summary>A lever, a barrel or a stone that the player moves.</summary>
public interface IReadOnlyPuzzleTrigger
{
    /// <summary>Also the id of its node.</summary>
    string Id { get; }

    /// <summary>Its position, from 0.</summary>
    int State { get; }
}

public interface IPuzzleTrigger : IReadOnlyPuzzleTrigger
{
    void Interact();

    PuzzleTriggerSnapshot GetSnapshot();
}

/// <summary>Where a trigger stood when it moved its targets.</summary>
public sealed record PuzzleTriggerSnapshot(string TriggerId, int TriggerPositionIndex, int TriggerPositionCount);
