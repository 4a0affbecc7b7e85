/*
 * Decides whether a set of triggers stands in the wanted positions. The constructor checks that
 * the puzzle model knows each trigger and keeps a reference to the model; Evaluate then reads the
 * current states through it at each call. No result is cached, so the answer follows the triggers
 * as they move.
 */
namespace Corvel.Model.Adventure.Puzzles;

using Newtonsoft.Json;

/// <summary>Locks a trigger or a target, or frees it.</summary>
public interface IPuzzleCondition
{
    bool Evaluate();
}

/// <summary>Holds while each of some triggers is in a position of its own.</summary>
public sealed class TriggersInTargetStatesCondition : IPuzzleCondition
{
    [JsonProperty]
    ModelRef<IAdventurePuzzleModel>? _puzzleModel;

    [JsonProperty]
    OrderedDictionary<string, int> _triggerIdToTargetState = [];

    public TriggersInTargetStatesCondition()
    {
    }

    public TriggersInTargetStatesCondition(
        IAdventurePuzzleModel puzzleModel, OrderedDictionary<string, int> triggerIdToTargetState)
    {
        puzzleModel.ThrowIfNull(nameof(puzzleModel));
        triggerIdToTargetState.ThrowIfNull(nameof(triggerIdToTargetState));
        // All is true for an empty set, so an empty condition would hold forever.
        if (triggerIdToTargetState.Count == 0)
            throw new ArgumentException($"Argument {nameof(triggerIdToTargetState)} should not be empty.");
        var known = puzzleModel.GetReadOnlyTriggers();
        // Refused here, because First in Evaluate would throw for a trigger the model lacks.
        if (triggerIdToTargetState.Keys.FirstOrDefault(id => known.All(trigger => trigger.Id != id)) is { } missing)
            throw new ArgumentException(
                $"{typeof(IReadOnlyPuzzleTrigger).FullName} with Id of {missing} missing from argument {nameof(puzzleModel)}.");
        _puzzleModel = puzzleModel.ToRef();
        _triggerIdToTargetState = triggerIdToTargetState;
    }

    public bool Evaluate()
    {
        var triggers = _puzzleModel.GetRequired().GetReadOnlyTriggers();
        // With a wanted in 1 and b in 0, states 1 and 0 hold, 1 and 1 do not.
        return _triggerIdToTargetState.All(
            expected => triggers.First(trigger => trigger.Id == expected.Key).State == expected.Value);
    }
}
