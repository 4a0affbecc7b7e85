namespace Corvel.Model.Adventure.Puzzles;

/// <summary>How a trigger moves when the player operates it.</summary>
public enum PuzzleTriggerBehavior
{
    None = 0,
    CyclesStates = 1,
    ChangesToSecondState = 2,
}
