namespace Corvel.Model.Adventure.Puzzles;

/// <summary>The puzzles of one stage.</summary>
public interface IAdventurePuzzleModel : IModel
{
    /// <summary>Moves the trigger and what hangs on it. Nothing happens while it is locked.</summary>
    void TriggerPuzzle(string triggerId);

    IReadOnlyPuzzleTrigger GetReadOnlyTrigger(string triggerId);

    IReadOnlyList<IReadOnlyPuzzleTrigger> GetReadOnlyTriggers();

    IReadonlyPuzzleTarget GetReadOnlyTarget(string targetId);

    /// <summary>What the trigger moves.</summary>
    IReadOnlyList<IReadonlyPuzzleTarget> GetReadonlyTargets(string triggerId);

    IReadOnlyList<IReadonlyPuzzleTarget> GetReadOnlyTargets();

    bool IsTriggerInteractable(string triggerId);
}
