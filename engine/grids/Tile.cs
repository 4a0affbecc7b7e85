namespace Corvel.Engine;

/// <summary>What can lie in a cell of a <see cref="Tilemap"/>.</summary>
public abstract record Tile(string Name);

/// <summary>A picture. It fills the cell, or more than that by a factor.</summary>
public sealed record SpriteTile(string Name, Sprite Sprite, float Scale = 1) : Tile(Name);

/// <summary>An object of its own: a copy that lives as long as the tile lies there.</summary>
public sealed record ObjectTile(string Name, SceneObject Template) : Tile(Name);

/// <summary>None takes away what lies in the cell.</summary>
public readonly record struct TileChange(Cell Cell, Tile? Tile, Color Color)
{
    public TileChange(Cell cell, Tile? tile) : this(cell, tile, Color.White)
    {
    }
}
