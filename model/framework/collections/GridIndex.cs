/*
 * Represents a grid position or offset as a value with row and column, compared by both. The
 * operators calculate per component, and HashSetFromXYCoordsArray builds a set of cells from a
 * flat list of numbers.
 */
namespace Corvel.Model;

/// <summary>A cell of a grid. Row 0 is the top row.</summary>
public struct GridIndex : IEquatable<GridIndex>
{
    public static readonly GridIndex InvalidGridIndex = new(int.MinValue, int.MinValue);

    public GridIndex(int row, int column) => (Row, Column) = (row, column);

    public int Row { get; set; }

    public int Column { get; set; }

    /// <summary>
    /// Rules out the marker value alone and knows no grid size: (-1,0) counts as valid, and so does
    /// the default (0,0).
    /// </summary>
    [Newtonsoft.Json.JsonIgnore]
    public readonly bool IsValid => this != InvalidGridIndex;

    public static bool operator ==(GridIndex a, GridIndex b) => a.Row == b.Row && a.Column == b.Column;
    public static bool operator !=(GridIndex a, GridIndex b) => !(a == b);
    public static GridIndex operator +(GridIndex a, GridIndex b) => new(a.Row + b.Row, a.Column + b.Column);
    public static GridIndex operator -(GridIndex a, GridIndex b) => new(a.Row - b.Row, a.Column - b.Column);
    public static GridIndex operator *(GridIndex a, int factor) => new(a.Row * factor, a.Column * factor);
    public static GridIndex operator *(int factor, GridIndex a) => a * factor;

    /// <summary>
    /// Multiplies row by row and column by column: (2,3) and (4,5) give (8,15).
    /// </summary>
    public static GridIndex Scale(GridIndex lhs, GridIndex rhs) => new(lhs.Row * rhs.Row, lhs.Column * rhs.Column);

    /// <summary>Reads pairs of x (column) and y (row). The set lists its cells in the order in which they first came.</summary>
    public static IReadOnlySet<GridIndex> HashSetFromXYCoordsArray(IReadOnlyList<int> arrayOfCoords, int expectedCount)
    {
        // Two numbers make a cell, so an expectedCount of 2 calls for four numbers. Repeated pairs
        // merge, and the set can then hold fewer cells than expectedCount.
        arrayOfCoords.ThrowIfNotSize(expectedCount * 2);
        var cells = new OrderedSet<GridIndex>();
        // Each pair is swapped into row and column: 3, 1, 0, 2 gives the cells (1,3) and (2,0).
        for (var i = 0; i < arrayOfCoords.Count; i += 2)
            cells.Add(new GridIndex(row: arrayOfCoords[i + 1], column: arrayOfCoords[i]));
        return cells;
    }

    public readonly bool Equals(GridIndex other) => this == other;

    public override readonly bool Equals(object? obj) => obj is GridIndex other && this == other;

    /// <summary>
    /// The factor keeps mirrored cells apart: (1,2) gives 399 and (2,1) gives 795.
    /// </summary>
    public override readonly int GetHashCode() => unchecked(Column ^ (Row * 397));

    public override readonly string ToString() => $"({Row},{Column})";
}
