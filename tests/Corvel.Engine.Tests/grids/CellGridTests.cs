/*
 * Checks how CellGrid turns cells into places and places into cells, for squares and hexagons,
 * with negative cells too. The field initialisers run in the order written, so the World exists
 * before the grid is created.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class CellGridTests : IDisposable
{
    readonly World world = new();
    readonly CellGrid grid = SceneObject.Create("Grid").Add<CellGrid>();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Squares have their centre half a cell in: (2 + .5) * 1.5 = 3.75. Hexagon rows lie three
    /// quarters of a cell apart, and odd ones shift by half a cell.
    /// </summary>
    [Theory]
    [InlineData(CellShape.Square, 2, -3, 3.75f, -3.75f)]
    [InlineData(CellShape.Hexagon, 2, 1, 3.75f, 1.125f)]
    [InlineData(CellShape.Hexagon, 0, -1, 0.75f, -1.125f)]
    public void ACellHasItsCentreAlsoOutsideTheBoard(CellShape shape, int x, int y, float centerX, float centerY)
    {
        (grid.Shape, grid.CellSize) = (shape, new(1.5f, 1.5f));
        Assert.Equal(new Vector3(centerX, centerY, 0), grid.CenterOf(new(x, y)));
    }

    [Theory]
    [InlineData(CellShape.Square)]
    [InlineData(CellShape.Hexagon)]
    public void EveryPointNearACentreLiesInItsCell(CellShape shape)
    {
        (grid.Shape, grid.CellSize) = (shape, new(2, 1));
        grid.Owner.LocalPosition = new(3, 4, 0);
        for (var x = -2; x <= 2; x++)
            for (var y = -2; y <= 2; y++)
                foreach (var offset in (Vector3[])[new(0.9f, 0, 0), new(-0.9f, 0, 0), new(0, 0.45f, 0), new(0, -0.45f, 0)])
                    Assert.Equal(new Cell(x, y), grid.WorldToCell(grid.CenterOf(new(x, y)) + offset));
    }
}
