namespace Corvel.Model.CoordMath;

/// <summary>The tiles of a stage, line after line.</summary>
public sealed class AdventureTileFlagMapDefinition : IGameDataEntry
{
    public AdventureTileFlagMapDefinition(
        string id, IReadOnlyList<AdventureTileFlags>? flags, int sizeX, int sizeY, int minX, int minY)
    {
        flags.ThrowIfNull(nameof(flags));
        Id = id;
        Flags = flags;
        SizeX = sizeX;
        SizeY = sizeY;
        MinX = minX;
        MinY = minY;
    }

    public string Id { get; }

    /// <summary>Tiles per line.</summary>
    public int SizeX { get; }

    public int SizeY { get; }

    /// <summary>The place of the first tile of every line.</summary>
    public int MinX { get; }

    public int MinY { get; }

    public IReadOnlyList<AdventureTileFlags> Flags { get; }
}
