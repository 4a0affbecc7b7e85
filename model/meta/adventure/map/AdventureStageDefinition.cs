/*
 * Carries the data of one stage from which AdventureMapModel builds its map. Initialize reads the
 * id, the nodes and the tile flags, and the puzzle lists are not read there. Its properties can be
 * set after construction, and the map copies flags and builds its own nodes, so later changes here
 * do not reach a map already made.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>A stage of a campaign: its tiles, its nodes and what is hidden among them.</summary>
[ContentType("AdventureStageDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureStageDefinition : IGameDataEntry, IAdventureStage
{
    public AdventureStageDefinition()
    {
    }

    public AdventureStageDefinition(
        string id,
        IReadOnlyList<AdventureNodeDefinition>? nodes,
        AdventureTileFlagMapDefinition? stageFlagsDefinition,
        IReadOnlyList<AdventurePuzzleTriggerDefinition>? puzzleTriggers,
        IReadOnlyList<AdventurePuzzleTargetDefinition>? puzzleTargets,
        string? backgroundTilesetId,
        AdventureBackgroundTilesDefinition? backgroundTilesDefinition,
        string? titleLocalizationId,
        IReadOnlyList<AdventureAreaDefinition>? areas)
    {
        Id = id;
        Nodes = nodes;
        StageFlagsDefinition = stageFlagsDefinition;
        PuzzleTriggers = puzzleTriggers;
        PuzzleTargets = puzzleTargets;
        BackgroundTilesetId = backgroundTilesetId;
        BackgroundTiles = backgroundTilesDefinition;
        TitleLocalizationId = titleLocalizationId;
        Areas = areas;
    }

    public string Id { get; set; } = null!;

    /// <summary>
    /// May be null here, but AdventureMapModel.Initialize fails without it.
    /// </summary>
    public IReadOnlyList<AdventureNodeDefinition>? Nodes { get; set; }

    /// <summary>
    /// The JSON name is that of the type, not of the property, so renaming the class
    /// AdventureTileFlagMapDefinition changes which key is read.
    /// </summary>
    [JsonProperty(nameof(AdventureTileFlagMapDefinition))]
    public AdventureTileFlagMapDefinition? StageFlagsDefinition { get; set; }

    public IReadOnlyList<AdventurePuzzleTriggerDefinition>? PuzzleTriggers { get; set; }

    public IReadOnlyList<AdventurePuzzleTargetDefinition>? PuzzleTargets { get; set; }

    /// <summary>Areas that are hidden at first or hide later.</summary>
    public IReadOnlyList<AdventureAreaDefinition>? Areas { get; set; }

    public string? BackgroundTilesetId { get; set; }

    public AdventureBackgroundTilesDefinition? BackgroundTiles { get; set; }

    public string? TitleLocalizationId { get; set; }
}
