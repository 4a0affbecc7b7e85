namespace Corvel.Model.CoordMath;

/// <summary>Knows which tiles touch each other.</summary>
public interface INeighbourOffsetProvider
{
    /// <summary>The steps from the tile to its six neighbours, always in the same order.</summary>
    IReadOnlyList<TileIndex> GetNeighbourOffsetsForTileIndex(TileIndex index);

    bool HasTileOffset(TileIndex center, TileIndex offset);
}

/// <summary>Neighbours on a map whose odd lines stand half a tile further right.</summary>
public sealed class HexGridDirectionOffsetProvider : INeighbourOffsetProvider
{
    static readonly TileIndex[] ForTilesInEvenColumns = [new(1, 0), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1), new(0, -1)];
    static readonly TileIndex[] ForTilesInOddColumns = [new(1, 0), new(1, 1), new(0, 1), new(-1, 0), new(0, -1), new(1, -1)];

    public IReadOnlyList<TileIndex> GetNeighbourOffsetsForTileIndex(TileIndex index) =>
        index.GetColumnParity() == 0 ? ForTilesInEvenColumns : ForTilesInOddColumns;

    public bool HasTileOffset(TileIndex center, TileIndex offset) =>
        GetNeighbourOffsetsForTileIndex(center).Contains(offset);
}
