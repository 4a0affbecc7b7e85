namespace Corvel.Model.Adventure;

/// <summary>A stage as the map is built from it.</summary>
public interface IAdventureStage
{
    string Id { get; }

    IReadOnlyList<AdventureNodeDefinition>? Nodes { get; }

    string? TitleLocalizationId { get; }
}
