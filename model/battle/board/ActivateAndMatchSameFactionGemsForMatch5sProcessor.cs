namespace Corvel.Model.Battle.Match3;

/// <summary>A straight line of five activates every other gem of its colour.</summary>
public static class ActivateAndMatchSameFactionGemsForMatch5sProcessor
{
    const int GemsInLine = 5;

    /// <summary>Activates the gems on the board and adds a match of its own for each to the extras.</summary>
    public static void ActivateAndCreateExtraMatches(
        GridModel<Gem> grid, List<MatchMetadata> matches, List<MatchMetadata> extraMatches)
    {
        grid.ThrowIfNull(nameof(grid));
        matches.ThrowIfNull(nameof(matches));
        extraMatches.ThrowIfNull(nameof(extraMatches));
        foreach (var match in matches)
        {
            if (match.MaxGemsInLine >= GemsInLine) ActivateColor(match.MatchColor, grid, matches, extraMatches);
        }
    }

    static void ActivateColor(
        FactionColor color, GridModel<Gem> grid, List<MatchMetadata> matches, List<MatchMetadata> extraMatches)
    {
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                var cell = new GridIndex(row, column);
                var gem = grid.GetTileAt(cell);
                if (gem.Faction != color || gem.IsActivated || matches.Holds(cell) || extraMatches.Holds(cell))
                    continue;
                var activated = gem.CopyAsActivated();
                grid.SetTileAt(activated, cell);
                extraMatches.Add(MatchMetadata.Individual(cell, activated));
            }
        }
    }
}
