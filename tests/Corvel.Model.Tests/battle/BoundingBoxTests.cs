/*
 * Checks the grid arithmetic of BoundingBox, whose arguments are first row, first column, number
 * of rows and number of columns.
 */
namespace Corvel.Tests.Battle;

public class BoundingBoxTests
{
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(2, 0, false)]
    [InlineData(0, 2, false)]
    public void Boxes_intersect_when_they_share_a_cell(int row, int column, bool expected) =>
        Assert.Equal(expected, new BoundingBox(0, 0, 2, 2).Intersects(new BoundingBox(row, column, 2, 2)));

    /// <summary>
    /// The tested box spans rows 0 to 1 and columns 2 to 4. The first other box spans columns 3 to
    /// 6 and reaches row 2, so columns 3 and 4 are covered. A maximum of (-1,-1) is the empty
    /// result.
    /// </summary>
    [Theory]
    [InlineData("reaches further", 0, 3, 3, 4, "Bounding Box: min (0,3), max (1,4)")]
    [InlineData("ends in the same row", 0, 3, 2, 4, "Bounding Box: min (0,0), max (-1,-1)")]
    [InlineData("shares no column", 0, 5, 3, 4, "Bounding Box: min (0,0), max (-1,-1)")]
    public void A_box_that_reaches_further_covers_the_shared_columns(
        string other, int row, int column, int rows, int columns, string covered) =>
        Assert.True(
            covered == new BoundingBox(0, 2, 2, 3).IsCoveredByOtherBox(new BoundingBox(row, column, rows, columns)).ToString(),
            other);

    [Fact]
    public void Centres_are_the_middle_column_and_the_one_before()
    {
        Assert.Equal([5, 4], new BoundingBox(0, 3, 1, 4).CenterColumns);
        // Rows do not matter here: both boxes have column 1 as a centre, though they lie in rows 0
        // and 5.
        Assert.True(new BoundingBox(0, 0, 1, 2).DoCentersOverlap(new BoundingBox(5, 1, 1, 1)));
        Assert.False(new BoundingBox(0, 0, 1, 2).DoCentersOverlap(new BoundingBox(0, 3, 1, 1)));
    }
}
