namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>A state of a target. It may stand on another tile in each.</summary>
public sealed class AdventurePuzzleTargetStateDefinition(
    string id,
    int xCoord,
    int yCoord,
    string tileId,
    bool isUnlocked,
    IReadOnlyList<AdventureNodeStepDefinition>? nodeStepDefinitions)
{
    public string Id { get; } = id;

    public int XCoord { get; } = xCoord;

    public int YCoord { get; } = yCoord;

    public string TileId { get; } = tileId;

    /// <summary>The way is free.</summary>
    public bool IsUnlocked { get; } = isUnlocked;

    public IReadOnlyList<AdventureNodeStepDefinition>? NodeStepDefinitions { get; } = nodeStepDefinitions;
}
