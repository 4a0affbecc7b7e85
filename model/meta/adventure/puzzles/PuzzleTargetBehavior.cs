namespace Corvel.Model.Adventure.Puzzles;

/// <summary>How a target answers its triggers.</summary>
public enum PuzzleTargetBehavior
{
    None = 0,
    CycleStates = 1,
    TriggersInSecondPosition = 2,
}
