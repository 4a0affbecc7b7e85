namespace Corvel.Model.Adventure;

/// <summary>A place on the map where something happens.</summary>
public sealed class AdventureNodeDefinition(
    string id,
    int xCoord,
    int yCoord,
    AdventureNodeType nodeType,
    string tileId,
    IReadOnlyList<AdventureNodeStepDefinition>? nodeStepDefinitions)
{
    public string Id { get; } = id;

    public int XCoord { get; } = xCoord;

    public int YCoord { get; } = yCoord;

    public AdventureNodeType NodeType { get; } = nodeType;

    /// <summary>The art of the tile.</summary>
    public string TileId { get; } = tileId;

    public IReadOnlyList<AdventureNodeStepDefinition>? NodeStepDefinitions { get; } = nodeStepDefinitions;
}
