/*
 * Checks that a Tilemap keeps objects, bounds, colours and painting order in step with its tiles.
 * The constructor hangs it under a hexagon grid that is moved by one unit, so places in the world
 * and in the map differ.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class TilemapTests : IDisposable
{
    readonly World world = new();
    readonly Tilemap tiles;

    public TilemapTests()
    {
        var grid = SceneObject.Create("Grid").Add<CellGrid>();
        (grid.Shape, grid.CellSize, grid.Owner.LocalPosition) = (CellShape.Hexagon, new(2, 2), new(1, 0, 0));
        tiles = SceneObject.Create("Tiles", grid.Owner).Add<Tilemap>();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void AnObjectLivesAsLongAsItsTile()
    {
        tiles[new(0, 1)] = new ObjectTile("Lamp", SceneObject.Create("Lamp"));
        var lamp = tiles.ObjectAt(new(0, 1))!;
        // Row 1 is shifted by half a cell, 1 unit, and the grid by another. Its height is three
        // quarters of 2.
        Assert.Equal(new Vector3(2, 1.5f, 0), lamp.WorldPosition);

        tiles[new(0, 1)] = new ObjectTile("Other", SceneObject.Create("Other"));
        Assert.False(lamp.IsAlive);
        tiles.Clear();
        Assert.Null(tiles.ObjectAt(new(0, 1)));
        Assert.Equal(default, tiles.LocalBounds);
    }

    /// <summary>Near tiles lie over far ones, and each keeps its colour until another tile lies there.</summary>
    [Fact]
    public void TheNearEdgeIsPaintedLast()
    {
        using var white = new Texture("White", 1, 1);
        white[0, 0] = Color.White;
        var card = new SpriteTile("Card", new("Card", white), Scale: 1.5f);
        tiles.Put([new(new(0, 0), card, new(1, 0, 0)), new(new(0, 1), card, new(0, 1, 0)), new(new(5, 5), card)]);
        tiles[new(5, 5)] = null;
        // The cells alone count, not the cards' scale of 1.5: x from -1 to 2, y from -1 to 2.5.
        // The removed tile no longer does.
        Assert.Equal(new Rect(-1, -1, 3, 3.5f), tiles.LocalBounds);

        // Both cards cover this pixel, and the lower row wins.
        using (var picture = Stage.Current.Photograph(108)) Assert.Equal(new(1, 0, 0), picture[54 + 12, 96 - 8]);
        tiles.Tint(new(0, 0), Color.Clear);
        using (var picture = Stage.Current.Photograph(108)) Assert.Equal(new(0, 1, 0), picture[54 + 12, 96 - 8]);
        tiles[new(0, 0)] = card;
        Assert.Equal(Color.White, tiles.ColorOf(new(0, 0)));
    }
}
