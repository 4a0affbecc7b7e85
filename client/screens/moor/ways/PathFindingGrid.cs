namespace Corvel.UI.Adventure;

/// <summary>The tiles of a stage as somebody who walks there sees them. It looks at the model, so it is never out of date.</summary>
public sealed class PathFindingGrid(ITileGrid tileGrid)
{
    public bool IsWithinGridBounds(TileIndex tile) => tileGrid.IsWithinMap(tile);

    /// <summary>Nobody walks through what stands there, lies over it or hides it.</summary>
    public bool IsNodeBlockedAt(TileIndex tile) => FlagsAt(tile) != AdventureTileFlags.None;

    /// <summary>Ways begin and end on open ground, at places, and at the edge of the fog.</summary>
    public bool IsValidEndNode(TileIndex tile) => !IsNodeBlockedAt(tile) || (FlagsAt(tile) & (AdventureTileFlags.Interactable | AdventureTileFlags.Fog)) != 0;

    AdventureTileFlags FlagsAt(TileIndex tile) => tileGrid.TileFlags[tileGrid.GetIndexFromTileIndex(tile)];
}
