/*
 * Ties the id of a tile to the key of its picture and builds the asset address from that key.
 */
namespace Corvel.Model.Ged;

/// <summary>The picture of a tile of the map.</summary>
[ContentType("AdventureTileAssetDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureTileAssetDefinition : IGameDataEntry
{
    public AdventureTileAssetDefinition()
    {
    }

    public AdventureTileAssetDefinition(string id, string tileAssetKey)
    {
        Id = id;
        TileAssetKey = tileAssetKey;
    }

    public string Id { get; init; } = null!;

    public string? TileAssetKey { get; init; }

    /// <summary>
    /// Worked out anew at each call: the key "Moss" gives "Adventure/Moss".
    /// </summary>
    [AddressableAsset]
    public string TileAssetKeyRef => "Adventure/" + TileAssetKey;
}
