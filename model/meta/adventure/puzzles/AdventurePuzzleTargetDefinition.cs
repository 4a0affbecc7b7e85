namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>A gate, a bridge or the like that triggers move. It shares its id with its node.</summary>
public sealed class AdventurePuzzleTargetDefinition(
    string id, PuzzleTargetBehavior behavior, IReadOnlyList<AdventurePuzzleTargetStateDefinition>? states, string? puzzleId)
    : IGameDataEntry
{
    public string Id { get; } = id;

    public PuzzleTargetBehavior Behavior { get; } = behavior;

    public IReadOnlyList<AdventurePuzzleTargetStateDefinition>? States { get; } = states;

    /// <summary>The puzzle whose conditions may lock the target, if any.</summary>
    public string? PuzzleId { get; } = puzzleId;
}
