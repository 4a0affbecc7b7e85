namespace Corvel.Model.Adventure.Fog;

/// <summary>Tells where fog lies on the map.</summary>
public interface IFogTileIndexProvider
{
    IEnumerable<TileIndex> GetFogTileIndices();

    /// <summary>Without the fog over areas that are hidden still.</summary>
    IEnumerable<TileIndex> GetVisibleFogTileIndices();

    bool HasFogAt(TileIndex coordinates);

    /// <summary>What would lift around the tile; hidden areas keep their fog.</summary>
    IReadOnlyList<TileIndex> GetAllFogWithinDistance(TileIndex center, int distanceFromCenter);
}

public interface IClearFog
{
    /// <summary>Lifts the fog around a tile beside the player, and returns the tiles where there was some.</summary>
    IReadOnlyList<TileIndex> ClearFogAt(TileIndex center, int distanceFromCenter);
}
