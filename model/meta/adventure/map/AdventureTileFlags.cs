namespace Corvel.Model.CoordMath;

/// <summary>What keeps the player from a tile, or draws him to it.</summary>
[Flags]
public enum AdventureTileFlags
{
    None = 0,
    Interactable = 1,
    Collision = 2,
    Fog = 4,
    Hidden = 8,
}
