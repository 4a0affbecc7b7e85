/*
 * Checks the conversion of rows and columns, where rows grow downwards, to world positions, where
 * y grows upwards.
 */
namespace Corvel.Client.Tests.UI.Common;

using System.Numerics;

public sealed class GridExtensionTests
{
    [Fact]
    public void RowsOfTheRulesGoDownInTheWorld()
    {
        using var world = new World();
        var grid = SceneObject.Create("Grid").Add<CellGrid>();
        grid.CellSize = new(2, 1);

        // Cells are 2 wide and 1 high, and positions are their centres: x is 3.5 * 2 = 7. Row 0 is
        // centred at .5, so row 2 is at -1.5.
        Assert.Equal(new Vector3(7, -1.5f, 0), grid.GetTilePositionWorld(row: 2, column: 3));
        // The bounds are a centre and half sizes: 3 rows of height 1 give 1.5.
        Assert.Equal((new Vector3(2, -.5f, 0), new Vector3(2, 1.5f, 0)), grid.ToWorldBounds(new BoundingBox(0, 0, rows: 3, columns: 2)));
    }
}
