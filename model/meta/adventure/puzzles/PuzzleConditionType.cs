/*
 * Names the kind of condition to build; CreateCondition throws on None.
 */
namespace Corvel.Model.Adventure.Puzzles;

public enum PuzzleConditionType
{
    None = 0,
    TriggersInTargetStates = 1,
}
