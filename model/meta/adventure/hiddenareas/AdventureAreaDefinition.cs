namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>Tiles of a stage that appear or vanish together, by their places in the stage's flag map.</summary>
public sealed class AdventureAreaDefinition(string id, IReadOnlyList<int>? indices, AlteredAreaState state) : IGameDataEntry
{
    public string Id { get; } = id;

    public IReadOnlyList<int>? Indices { get; } = indices;

    /// <summary>How the area starts.</summary>
    public AlteredAreaState State { get; } = state;
}
