namespace Corvel.Model.Adventure;

/// <summary>The tiles of a stage: what can be walked on, what lies in fog, and what is not to be seen yet.</summary>
public interface ITileGrid
{
    /// <summary>Line after line.</summary>
    IReadOnlyList<AdventureTileFlags> TileFlags { get; }

    MapSize Size { get; }

    /// <summary>The first tile of the first line.</summary>
    TileIndex Min { get; }

    bool AreNeighbours(TileIndex currentTile, TileIndex targetTile);

    /// <summary>A way leads from neighbour to neighbour over free tiles and nodes; one that leaves the map fails.</summary>
    bool IsPathValid(TilePath path);

    /// <summary>Nothing stands on the tile any more, so it is ground again.</summary>
    void RemoveNodeTileAt(TileIndex coordinates);

    void AddNodeTileAt(TileIndex coordinates);

    void RemoveFogTileAt(TileIndex coordinates);

    void MakeTilesVisibleAt(IEnumerable<TileIndex> coordinates);

    bool IsTileHidden(TileIndex coordinates);

    bool HasFlags(TileIndex tileIndex, AdventureTileFlags tileFlags);

    /// <summary>All six, whether they are on the map or not.</summary>
    IEnumerable<TileIndex> GetNeighbours(TileIndex current);

    IEnumerable<TileIndex> GetNeighbourFogTiles(TileIndex current);

    IEnumerable<TileIndex> GetTileCoordinates();

    IEnumerable<TileIndex> GetVisibleTileCoordinates();

    /// <summary>The place of the tile in <see cref="TileFlags"/>.</summary>
    int GetIndexFromTileIndex(TileIndex tileIndex);

    bool IsWithinMap(TileIndex tileIndex);
}
