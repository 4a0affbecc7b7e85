/*
 * Checks how columns close after gems are removed: what lies below a gap moves up, and the empty
 * cells gather at the bottom. CloseGaps returns the moves, and EmptyIndices then names the cells
 * to refill.
 */
namespace Corvel.Tests.Battle.Board;

public class TileShifterTests
{
    /// <summary>
    /// In the first case rows 1 and 3 are removed, so row 2 moves to 1 and row 4 to 2, leaving 3
    /// and 4 empty. Columns follow the order in which the cells first name them, and empty cells
    /// run from top to bottom within each.
    /// </summary>
    [Theory]
    [InlineData("a gap in the middle", "(1,0)(3,0)", "(2,0)>(1,0) (4,0)>(2,0)", "(3,0)(4,0)")]
    [InlineData("the last row", "(4,1)", "", "(4,1)")]
    [InlineData("a whole column", "(4,1)(3,1)(2,1)(1,1)(0,1)", "", "(0,1)(1,1)(2,1)(3,1)(4,1)")]
    [InlineData("a cell named twice", "(3,1)(3,1)", "(4,1)>(3,1)", "(4,1)")]
    [InlineData("columns as the cells name them", "(3,1)(4,0)(2,1)", "(4,1)>(2,1)", "(3,1)(4,1)(4,0)")]
    public void Columns_close_upwards(string why, string removed, string moves, string empty)
    {
        // Each tile holds its own position, row * 2 + column, so a value found later tells where
        // it came from.
        var grid = new GridModel<int>([.. Enumerable.Range(0, 10)], 5, 2);
        var shifter = new TileShifter<int>(grid);

        var shifts = shifter.CloseGaps(ReadCells(removed));

        Assert.Equal($"{why}: {moves}", $"{why}: {string.Join(' ', shifts.Select(shift => $"{shift.From}>{shift.To}"))}");
        Assert.Equal(empty, string.Concat(shifter.EmptyIndices));
        Assert.All(shifts, shift => Assert.Equal(shift.From.Row * 2 + shift.From.Column, grid.GetTileAt(shift.To)));
    }

    [Fact]
    public void A_cell_outside_the_board_changes_nothing()
    {
        var grid = new GridModel<int>([1, 2, 3], 3, 1);

        // The valid cell comes first, so the unchanged tile shows that nothing was moved before
        // the bad one was noticed.
        var error = Assert.Throws<IndexOutOfRangeException>(
            () => new TileShifter<int>(grid).CloseGaps([new GridIndex(0, 0), new GridIndex(3, 0)]));

        Assert.Equal("(3,0)", error.Message);
        Assert.Equal(1, grid.GetTileAt(0, 0));
    }

    static GridIndex[] ReadCells(string cells) => [.. cells.Split(['(', ')'], StringSplitOptions.RemoveEmptyEntries)
        .Select(cell => cell.Split(',')).Select(cell => new GridIndex(int.Parse(cell[0]), int.Parse(cell[1])))];
}
