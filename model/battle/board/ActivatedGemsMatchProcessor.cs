namespace Corvel.Model.Battle.Match3;

/// <summary>Lets a cascade take along the gems that an ability activated earlier.</summary>
public static class ActivatedGemsMatchProcessor
{
    /// <summary>Adds each activated gem that is in no match as a match of its own.</summary>
    public static void AddActivatedGems(GridModel<Gem> grid, List<MatchMetadata> matches)
    {
        grid.ThrowIfNull(nameof(grid));
        matches.ThrowIfNull(nameof(matches));
        var tiles = grid.Tiles;
        for (var i = 0; i < tiles.Length; i++)
        {
            if (!tiles[i].IsActivated) continue;
            var cell = new GridIndex(i / grid.Columns, i % grid.Columns);
            if (!matches.Holds(cell)) matches.Add(MatchMetadata.Individual(cell, tiles[i]));
        }
    }
}
