namespace Corvel.Model.CoordMath;

using Newtonsoft.Json;

/// <summary>A way over the map, from its end back to its beginning.</summary>
public sealed class TilePath
{
    public TilePath()
    {
    }

    public TilePath(List<TileIndex> path) => Path = path;

    [JsonConverter(typeof(NestedJsonConverter))]
    public List<TileIndex> Path { get; set; } = [];

    [JsonIgnore]
    public TileIndex TargetTile => Path[0];
}
