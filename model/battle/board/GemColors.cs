namespace Corvel.Model.Battle.Match3;

/// <summary>
/// The bare colours of a board: for each row and colour one number, whose bit i says that the gem in column i has that
/// colour. All swaps of a row are tried at once by shifting these.
/// </summary>
readonly ref struct GemColors
{
    /// <summary>What the usual board needs; a higher one gets a buffer of its own.</summary>
    public const int BufferSize = (GemGrid.DefaultRows + 2 * Margin) * Colors;

    const int Colors = 5;

    /// <summary>Empty rows above and below, so that looking some rows away needs no test.</summary>
    const int Margin = 3;

    readonly Span<ulong> _masks;

    /// <param name="buffer">Memory for the masks, all zero.</param>
    public GemColors(GridModel<Gem> grid, Span<ulong> buffer)
    {
        var size = (grid.Rows + 2 * Margin) * Colors;
        _masks = size <= buffer.Length ? buffer[..size] : new ulong[size];
        var tiles = (ReadOnlySpan<Gem>)grid.Tiles;
        for (var row = 0; row < grid.Rows; row++)
        {
            var masksOfRow = _masks.Slice((row + Margin) * Colors, Colors);
            var gems = tiles.Slice(row * grid.Columns, grid.Columns);
            for (var column = 0; column < gems.Length; column++)
                masksOfRow[(int)gems[column].Faction] |= 1UL << column;
        }
    }

    /// <summary>
    /// The columns whose gem can change places with its right neighbour, and with the one below, so that a match goes
    /// through either of the two.
    /// </summary>
    public (ulong Right, ulong Below) FindSwaps(int row)
    {
        var (toRight, toBelow) = (0UL, 0UL);
        for (var color = 0; color < Colors; color++)
        {
            var here = Mask(row, color);
            var (above, twoAbove) = (Mask(row - 1, color), Mask(row - 2, color));
            var (below, twoBelow, threeBelow) = (Mask(row + 1, color), Mask(row + 2, color), Mask(row + 3, color));

            // Two of the colour wait beside, above, below or around a cell, and a third comes from a neighbour that is
            // none of them.
            var column = (above & twoAbove) | (above & below) | (below & twoBelow);
            toRight |= (column | (here << 1 & here << 2)) & (here >> 1);
            toRight |= ((column | (here >> 1 & here >> 2)) & (here << 1)) >> 1;
            toBelow |= (CompletesRow(here) | (above & twoAbove)) & below;
            toBelow |= (CompletesRow(below) | (twoBelow & threeBelow)) & here;

            // Two gems of a match that stands already can change places too.
            toRight |= here & (here >> 1) & (here << 1 | here >> 2);
            toBelow |= here & below & (above | twoBelow);
        }
        return (toRight, toBelow);
    }

    static ulong CompletesRow(ulong mask) =>
        (mask << 1 & mask << 2) | (mask << 1 & mask >> 1) | (mask >> 1 & mask >> 2);

    /// <summary>Also asked just above and below the board, where there is none.</summary>
    public bool Has(int color, int row, int column) => (Mask(row, color) >> column & 1) != 0;

    /// <summary>The columns of the row with a gem of the colour.</summary>
    public ulong Mask(int row, int color) => _masks[(row + Margin) * Colors + color];
}
