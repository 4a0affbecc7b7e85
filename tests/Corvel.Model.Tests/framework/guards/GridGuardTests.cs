/*
 * Checks grid bounds, grid comparison and copying, and the splitting of a text into a set.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class GridGuardTests
{
    static GridModel<int> Grid(int rows, int columns) => new(rows, columns);

    [Fact]
    public void ACellOutsideTheGridIsNamedRowFirst()
    {
        var grid = Grid(2, 3);
        new GridIndex(1, 2).ThrowIfOutOfBounds(grid);
        // Both parts of (2,5) are outside a 2 by 3 grid, yet only the row is reported.
        Assert.Equal("(2,5) row out of bounds", Assert.Throws<IndexOutOfRangeException>(() => new GridIndex(2, 5).ThrowIfOutOfBounds(grid)).Message);
        Assert.Equal("(0,3) column out of bounds", Assert.Throws<IndexOutOfRangeException>(() => new GridIndex(0, 3).ThrowIfOutOfBounds(grid)).Message);
    }

    [Fact]
    public void GridsAreEqualWhenAllTheirTilesAre()
    {
        Assert.True(Grid(2, 3).GridEquals(Grid(2, 3)));
        // Both have 12 tiles, so comparing counts alone would call them equal.
        Assert.False(Grid(3, 4).GridEquals(Grid(4, 3)));
        Assert.False(Grid(2, 3).GridEquals(null));
        Assert.Equal(6, Grid(2, 3).CopyFullGrid().Count);
    }

    /// <summary>
    /// The second "a" merges with the first only once its trailing blank is gone.
    /// </summary>
    [Fact]
    public void NamesInAListLoseTheirBlanks() => Assert.Equal(["a", "b"], " a, b ,,a ".ToHashSet(','));
}
