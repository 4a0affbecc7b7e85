namespace Corvel.Model.Adventure.Puzzles;

/// <summary>A gate, a fire or a ferry that answers triggers.</summary>
public interface IReadonlyPuzzleTarget
{
    /// <summary>Also the id of its node.</summary>
    string Id { get; }

    int State { get; }
}

public interface IPuzzleTarget : IReadonlyPuzzleTarget
{
    void Manipulate(PuzzleTriggerSnapshot triggerSnapshot);
}
