namespace Corvel.Model.Battle.Match3;

using Corvel.Model.Battle.Match3.Generic;

/// <summary>Finds straight runs of three or more gems of one colour.</summary>
public static class LineMatchCollector
{
    /// <summary>
    /// Adds every run of the board, ordered by the cell in which it begins; of two that share it the horizontal one is first.
    /// </summary>
    public static void CollectMatches(GridModel<Gem> grid, List<MatchMetadata> matches)
    {
        grid.ThrowIfNull(nameof(grid));
        var colors = new GemColors(grid, stackalloc byte[GemColors.BufferSize]);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                AddHorizontalMatch(grid, colors, row, column, matches);
                AddVerticalMatch(grid, colors, row, column, matches);
            }
        }
    }

    /// <summary>The runs through either cell: those through the first one, then what only the second one adds.</summary>
    public static List<MatchMetadata> CollectMatches(GridModel<Gem> grid, GridIndex first, GridIndex second)
    {
        grid.ThrowIfNull(nameof(grid));
        var matches = new List<MatchMetadata>(1);
        var colors = new GemColors(grid, stackalloc byte[GemColors.BufferSize]);
        ReadOnlySpan<GridIndex> cells = [first, second];
        foreach (var cell in cells)
        {
            var left = colors.StartOfRow(cell.Row, cell.Column);
            if (!IsMatched(matches, MatchType.Horizontal, new GridIndex(cell.Row, left)))
                AddHorizontalMatch(grid, colors, cell.Row, left, matches);
            var top = colors.StartOfColumn(cell.Row, cell.Column);
            if (!IsMatched(matches, MatchType.Vertical, new GridIndex(top, cell.Column)))
                AddVerticalMatch(grid, colors, top, cell.Column, matches);
        }
        return matches;
    }

    static void AddHorizontalMatch(
        GridModel<Gem> grid, GemColors colors, int row, int column, List<MatchMetadata> matches)
    {
        var length = colors.HorizontalMatchFrom(row, column);
        if (length == 0)
            return;
        var start = new GridIndex(row, column);
        var gems = CopyRun(grid, start, new GridIndex(0, 1), length);
        matches.Add(new MatchMetadata(MatchType.Horizontal, gems, start, start, verticalSize: 1, maxGemsInLine: length));
    }

    static void AddVerticalMatch(GridModel<Gem> grid, GemColors colors, int row, int column, List<MatchMetadata> matches)
    {
        var length = colors.VerticalMatchFrom(row, column);
        if (length == 0)
            return;
        var start = new GridIndex(row, column);
        var gems = CopyRun(grid, start, new GridIndex(1, 0), length);
        matches.Add(new MatchMetadata(MatchType.Vertical, gems, start, start, verticalSize: length, maxGemsInLine: length));
    }

    static GemMap CopyRun(GridModel<Gem> grid, GridIndex start, GridIndex step, int length)
    {
        var gems = new GemMap(length);
        var cell = start;
        for (var i = 0; i < length; i++, cell += step)
            gems.Add(cell, grid.GetTileAt(cell));
        return gems;
    }

    static bool IsMatched(List<MatchMetadata> matches, MatchType type, GridIndex start)
    {
        foreach (var match in matches)
        {
            if (match.MatchType == type && match.HorizontalStartPoint == start)
                return true;
        }
        return false;
    }
}
