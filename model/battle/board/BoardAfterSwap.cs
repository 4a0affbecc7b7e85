namespace Corvel.Model.Battle.Match3;

/// <summary>
/// A board as it would be with two of its gems in each other's place. Nothing is moved for it, so all swaps of a board can
/// be tried on the one that is played.
/// </summary>
readonly ref struct BoardAfterSwap(GridModel<Gem> grid, GridIndex first, GridIndex second)
{
    readonly ReadOnlySpan<Gem> _tiles = grid.Tiles;

    /// <summary>The board as it is.</summary>
    public BoardAfterSwap(GridModel<Gem> grid) : this(grid, default, default)
    {
    }

    public GridIndex First => first;

    public GridIndex Second => second;

    public ref readonly Gem this[GridIndex cell]
    {
        get
        {
            var source = cell == first ? second : cell == second ? first : cell;
            return ref _tiles[source.Row * grid.Columns + source.Column];
        }
    }

    public bool Contains(GridIndex cell) => grid.IsIndexValid(cell);
}
