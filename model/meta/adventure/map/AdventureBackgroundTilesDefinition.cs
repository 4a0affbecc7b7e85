namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>The ground of a stage: for each tile of a rectangle, line after line, its number in the tileset.</summary>
public sealed class AdventureBackgroundTilesDefinition : IGameDataEntry
{
    public AdventureBackgroundTilesDefinition(
        string? id, IReadOnlyList<int>? tileIndices, int sizeX, int sizeY, int minX, int minY)
    {
        tileIndices.ThrowIfNullOrEmpty(nameof(tileIndices));
        Id = id!;
        TileIndices = tileIndices;
        SizeX = sizeX;
        SizeY = sizeY;
        MinX = minX;
        MinY = minY;
    }

    public string Id { get; }

    public int SizeX { get; }

    public int SizeY { get; }

    public int MinX { get; }

    public int MinY { get; }

    public IReadOnlyList<int> TileIndices { get; }
}
