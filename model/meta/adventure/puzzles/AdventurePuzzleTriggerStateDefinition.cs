namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>A position of a trigger: its picture and what happens at its node.</summary>
public sealed class AdventurePuzzleTriggerStateDefinition(
    string id, string tileId, IReadOnlyList<AdventureNodeStepDefinition>? nodeStepDefinitions)
{
    public string Id { get; } = id;

    public string TileId { get; } = tileId;

    public IReadOnlyList<AdventureNodeStepDefinition>? NodeStepDefinitions { get; } = nodeStepDefinitions;
}
