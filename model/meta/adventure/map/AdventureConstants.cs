namespace Corvel.Model.Adventure;

public static class AdventureConstants
{
    /// <summary>Parts of the names of tiles at which nothing is to be seen: no picture yet, or a puzzle that has gone.</summary>
    static readonly string[] EmptyTileIds =
    [
        "Unknown", "PuzzleTarget_Fire_Open", "PuzzleTarget_Vines_Open", "PuzzleTrigger_Water_Pressed", "PuzzleTrigger_Fire_Pressed",
    ];

    public static bool IsEmptyPuzzleNode(string puzzleNodeId)
    {
        puzzleNodeId.ThrowIfNull(nameof(puzzleNodeId));
        return EmptyTileIds.Any(id => puzzleNodeId.Contains(id, StringComparison.Ordinal));
    }
}
