namespace Corvel.UI.Adventure;

/// <summary>Remembers how all puzzles stood before a lever is moved, and tells afterwards what that has changed.</summary>
public sealed class PuzzleStateRecorder(IAdventurePuzzleModel puzzleModel, string triggerId)
{
    readonly int _initialTriggerState = puzzleModel.GetReadOnlyTrigger(triggerId).State;
    readonly Dictionary<string, int> _initialTargetStates = puzzleModel.GetReadonlyTargets(triggerId).ToDictionary(static target => target.Id, static target => target.State);
    readonly Dictionary<string, bool> _initialInteractability = puzzleModel.GetReadOnlyTriggers().ToDictionary(static trigger => trigger.Id, trigger => puzzleModel.IsTriggerInteractable(trigger.Id));

    public bool DidTriggerStateChange() => puzzleModel.GetReadOnlyTrigger(triggerId).State != _initialTriggerState;

    /// <summary>Gates and bridges that stand otherwise now.</summary>
    public IReadOnlyList<IReadonlyPuzzleTarget> GetChangedTargets() =>
        [.. puzzleModel.GetReadonlyTargets(triggerId).Where(target => target.State != _initialTargetStates[target.Id])];

    /// <summary>Some levers can be moved only after others.</summary>
    public bool DidAffectedTriggerInteractabilityChange(string id) => puzzleModel.IsTriggerInteractable(id) != _initialInteractability[id];
}
