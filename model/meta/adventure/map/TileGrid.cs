/*
 * Stores the flags of a stage's tiles in one flat array and answers questions about ways, fog and
 * hidden areas from it. The size and the first tile turn coordinates into a place in the array and
 * back, so these fields must agree with its length. Single tiles are read and changed through At,
 * which refuses places outside the map. Which tiles touch is left to the offset provider, whose
 * answers may lie off the map, so they are tested with IsWithinMap before their flags are read.
 */
namespace Corvel.Model.CoordMath;

using Newtonsoft.Json;

/// <inheritdoc cref="ITileGrid" />
public sealed class TileGrid : ITileGrid, IFogTileIndexProvider
{
    [JsonProperty]
    AdventureTileFlags[] _tiles = [];

    [JsonProperty]
    int _sizeX;

    [JsonProperty]
    int _sizeY;

    [JsonProperty]
    int _minX;

    [JsonProperty]
    int _minY;

    /// <summary>
    /// Declared as an interface, so the converter names the class to use for it in JSON.
    /// </summary>
    [JsonProperty, JsonConverter(typeof(AsTypeJsonConverter<HexGridDirectionOffsetProvider>))]
    INeighbourOffsetProvider _tileOffsetProvider = null!;

    /// <summary>
    /// Gives an empty grid without a provider; questions about neighbours fail until the fields are
    /// filled.
    /// </summary>
    public TileGrid()
    {
    }

    public TileGrid(AdventureTileFlagMapDefinition flagsDefinition, INeighbourOffsetProvider tileOffsetProvider)
    {
        flagsDefinition.ThrowIfNull(nameof(flagsDefinition));
        // A copy, because the grid changes its flags during play and the definition must keep its
        // own.
        _tiles = [.. flagsDefinition.Flags];
        _sizeX = flagsDefinition.SizeX;
        _sizeY = flagsDefinition.SizeY;
        _minX = flagsDefinition.MinX;
        _minY = flagsDefinition.MinY;
        _tileOffsetProvider = tileOffsetProvider;
    }

    [JsonIgnore]
    public IReadOnlyList<AdventureTileFlags> TileFlags => _tiles;

    [JsonIgnore]
    public MapSize Size => new(_sizeX, _sizeY);

    [JsonIgnore]
    public TileIndex Min => new(_minX, _minY);

    // --- Ways ---

    public bool AreNeighbours(TileIndex currentTile, TileIndex targetTile) =>
        _tileOffsetProvider.HasTileOffset(currentTile, targetTile - currentTile);

    public bool IsPathValid(TilePath path)
    {
        // Starts with the second tile and looks back, so a path of one tile or none passes without
        // any test.
        for (var i = 1; i < path.Path.Count; i++)
        {
            // The order of the path does not matter here, since touching works both ways and both
            // tiles pass the same test.
            if (!IsValidTransition(path.Path[i - 1], path.Path[i])) return false;
        }
        return true;
    }

    public IEnumerable<TileIndex> GetNeighbours(TileIndex current) =>
        _tileOffsetProvider.GetNeighbourOffsetsForTileIndex(current).Select(offset => current + offset);

    // --- Fog ---

    public IEnumerable<TileIndex> GetFogTileIndices() => GetTileCoordinates().Where(HasFogAt);

    public IEnumerable<TileIndex> GetVisibleFogTileIndices() => GetFogTileIndices().Where(tile => !IsTileHidden(tile));

    /// <summary>
    /// The map test must come first: HasFogAt throws for a neighbour beyond the edge.
    /// </summary>
    public IEnumerable<TileIndex> GetNeighbourFogTiles(TileIndex current) =>
        GetNeighbours(current).Where(tile => IsWithinMap(tile) && HasFogAt(tile));

    public IReadOnlyList<TileIndex> GetAllFogWithinDistance(TileIndex center, int distanceFromCenter) =>
    [
        .. HexGridMathUtil.GetAllTileIndicesWithinDistance(center, distanceFromCenter)
            .Where(tile => IsWithinMap(tile) && HasFogAt(tile) && !IsTileHidden(tile)),
    ];

    public bool HasFogAt(TileIndex coordinates) => HasFlags(coordinates, AdventureTileFlags.Fog);

    public void RemoveFogTileAt(TileIndex coordinates) => Clear(coordinates, AdventureTileFlags.Fog);

    // --- Nodes and hidden areas ---

    public void AddNodeTileAt(TileIndex coordinates) => At(coordinates) |= AdventureTileFlags.Interactable;

    public void RemoveNodeTileAt(TileIndex coordinates) => Clear(coordinates, AdventureTileFlags.Interactable);

    public bool IsTileHidden(TileIndex coordinates) => HasFlags(coordinates, AdventureTileFlags.Hidden);

    public void MakeTilesVisibleAt(IEnumerable<TileIndex> coordinates)
    {
        coordinates.ThrowIfNull(nameof(coordinates));
        foreach (var tile in coordinates)
            Clear(tile, AdventureTileFlags.Hidden);
    }

    // --- Places ---

    public bool HasFlags(TileIndex tileIndex, AdventureTileFlags tileFlags) => (At(tileIndex) & tileFlags) == tileFlags;

    public IEnumerable<TileIndex> GetTileCoordinates()
    {
        for (var i = 0; i < _tiles.Length; i++)
            yield return GetTileIndexFromIndex(i);
    }

    public IEnumerable<TileIndex> GetVisibleTileCoordinates() => GetTileCoordinates().Where(tile => !IsTileHidden(tile));

    /// <summary>
    /// With lines of 5 tiles and a first tile of (-2,-1), tile (1,1) is at 1 + 2 + 5 * 2 = 13.
    /// </summary>
    public int GetIndexFromTileIndex(TileIndex tileIndex) => tileIndex.X - _minX + _sizeX * (tileIndex.Y - _minY);

    /// <summary>
    /// The way back: 13 % 5 = 3 gives X = -2 + 3 = 1, and 13 / 5 = 2 gives Y = -1 + 2 = 1. The
    /// index must not be negative.
    /// </summary>
    public TileIndex GetTileIndexFromIndex(int index) => new(_minX + index % _sizeX, _minY + index / _sizeX);

    public bool IsWithinMap(TileIndex tileIndex) =>
        tileIndex.X >= _minX && tileIndex.X < _minX + _sizeX && tileIndex.Y >= _minY && tileIndex.Y < _minY + _sizeY;

    bool IsValidTransition(TileIndex from, TileIndex to) =>
        AreNeighbours(from, to) && IsValidPathTile(from) && IsValidPathTile(to);

    /// <summary>Nodes can be walked up to whatever else is there, so that nobody gets stuck on one.</summary>
    bool IsValidPathTile(TileIndex tile)
    {
        if (!IsWithinMap(tile))
            throw new InvalidOperationException($"Path contains {nameof(TileIndex)} : {tile}, which is outside the map.");
        // Fog alone blocks a tile, but Fog with Interactable does not.
        return At(tile) == AdventureTileFlags.None || HasFlags(tile, AdventureTileFlags.Interactable);
    }

    /// <summary>
    /// Other flags stay: Fog with Interactable is 5, and clearing Fog leaves 1. Clearing a flag
    /// that is not set changes nothing.
    /// </summary>
    void Clear(TileIndex tile, AdventureTileFlags flag) => At(tile) &= ~flag;

    /// <summary>
    /// Returns a reference into the array, so that |= and &amp;= change the stored flags and not a
    /// copy.
    /// </summary>
    ref AdventureTileFlags At(TileIndex tile)
    {
        // The array's own bounds would not catch a wrong X: with lines of 5 from (-2,-1), tile
        // (3,0) gives 10, which is the place of (-2,1).
        if (!IsWithinMap(tile)) throw new IndexOutOfRangeException($"Tile {tile} is outside the map.");
        return ref _tiles[GetIndexFromTileIndex(tile)];
    }
}
