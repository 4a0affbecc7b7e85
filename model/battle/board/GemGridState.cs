/*
 * Names the states of a gem board; a default value means WaitingForDependencies.
 */
namespace Corvel.Model.Battle.Match3;

public enum GemGridState
{
    WaitingForDependencies = 0,
    WaitingForAction = 10,
    WaitingForPostCascadeTileShift = 11,
}
