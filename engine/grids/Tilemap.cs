namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>A sheet of tiles, painted as one thing from its far edge to the near one. Its grid is on the same object or above.</summary>
public sealed class Tilemap : Renderer
{
    sealed record Place(Cell Cell, Tile Tile, SceneObject? Copy)
    {
        public Color Color { get; set; }
    }

    readonly Dictionary<Cell, Place> places = [];
    readonly List<Place> fromFarToNear = [];

    /// <summary>Colours all tiles at once, on top of their own colours.</summary>
    public Color Color { get; set; } = Color.White;

    public CellGrid Grid => field is { IsAlive: true } ? field : field = Owner.InParents<CellGrid>()
        ?? throw new InvalidOperationException($"There is no grid for the tiles of \"{Owner.Path}\".");

    /// <summary>Those in which something lies.</summary>
    public IReadOnlyCollection<Cell> Cells => places.Keys;

    public Tile? this[Cell cell]
    {
        get => places.GetValueOrDefault(cell)?.Tile;
        set => Put([new(cell, value)]);
    }

    public void Put(IEnumerable<TileChange> changes)
    {
        foreach (var (cell, tile, color) in changes)
        {
            if (places.Remove(cell, out var before)) before.Copy?.Destroy();
            if (tile is not null) places[cell] = new(cell, tile, CopyTo(cell, tile)) { Color = color };
        }
        fromFarToNear.Clear();
        fromFarToNear.AddRange(places.Values.OrderByDescending(static place => place.Cell.Y).ThenBy(static place => place.Cell.X));
    }

    public void Clear() => Put([.. places.Keys.Select(static cell => new TileChange(cell, null))]);

    /// <summary>White where nothing lies.</summary>
    public Color ColorOf(Cell cell) => places.GetValueOrDefault(cell)?.Color ?? Color.White;

    /// <summary>Colours one tile, if there is one. Objects keep their colours.</summary>
    public void Tint(Cell cell, Color color) => places.GetValueOrDefault(cell)?.Color = color;

    /// <summary>The copy that stands in the cell, if its tile is an object.</summary>
    public SceneObject? ObjectAt(Cell cell) => places.GetValueOrDefault(cell)?.Copy;

    /// <summary>What its tiles cover, as the object itself sees it; nothing when it has none.</summary>
    public Rect LocalBounds => BoundsOf(places.Keys);

    /// <summary>What these cells cover, as the object itself sees it.</summary>
    public Rect BoundsOf(IReadOnlyCollection<Cell> cells)
    {
        if (cells.Count == 0) return default;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var cell in cells)
        {
            var center = Grid.LocalCenter(cell);
            (min, max) = (Vector2.Min(min, center), Vector2.Max(max, center));
        }
        return Rect.Between(min - Grid.CellSize / 2, max + Grid.CellSize / 2);
    }

    SceneObject? CopyTo(Cell cell, Tile tile)
    {
        if (tile is not ObjectTile { Template: var template }) return null;
        var copy = template.Copy(Owner, new(Grid.LocalCenter(cell), 0), template.LocalRotation);
        copy.SetLayerInTree(Owner.Layer);
        return copy;
    }

    internal override void Draw(Painter painter)
    {
        if (Color.A <= 0) return;
        foreach (var place in fromFarToNear)
        {
            if (place.Tile is not SpriteTile tile || place.Color.A <= 0) continue;
            var (size, center) = (Grid.CellSize * tile.Scale, Grid.LocalCenter(place.Cell));
            var area = SKRect.Create(center.X - size.X / 2, -center.Y - size.Y / 2, size.X, size.Y);
            if (!painter.Canvas.QuickReject(area)) painter.Draw(tile.Sprite, area, place.Color * Color, Material);
        }
    }
}
