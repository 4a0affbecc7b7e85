/*
 * Finds stages by id or by campaign, and the nodes, puzzle parts, areas and effects that belong to
 * them. The way from a campaign to its stages is StagesOf, which takes the map's StageIds in order
 * and resolves each with GetAdventureStageDefinition. A collection that is null on a stage reads
 * as empty, whereas a stage id that cannot be resolved throws.
 */
namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;

/// <summary>Stages and what stands on them.</summary>
public sealed partial class AdventureDataProvider
{
    public AdventureStageDefinition GetAdventureStageDefinition(string stageId) =>
        _adventureStageDefinitionsById.GetValueOrDefault(stageId)
        ?? throw new InvalidOperationException($"Can't find stage ({stageId}).");

    public IReadOnlyList<AdventureStageDefinition> GetAdventureStageDefinitions() => _adventureStageDefinitionsById.Values;

    public IReadOnlyList<AdventureStageDefinition> GetAdventureStages(string campaignDefinitionId)
    {
        // StagesOf is lazy; ToList resolves each id here, so a missing stage throws in this call
        // and not later in the caller's loop.
        var stages = StagesOf(campaignDefinitionId).ToList();
        return stages.Count > 0
            ? stages
            : throw new InvalidOperationException(
                $"Can't find any stages for campaignDefinitionId: {campaignDefinitionId}.");
    }

    public AdventureBackgroundTilesetDefinition GetAdventureBackgroundTilesetDefinition(string tilesetId) =>
        _backgroundTilesetDefinitionsById.GetValueOrDefault(tilesetId)
        ?? throw new InvalidOperationException($"Can't find tileset ({tilesetId}).");

    public IReadOnlyList<AdventureBackgroundTilesetDefinition> GetAdventureBackgroundTilesetDefinitions() =>
        _backgroundTilesetDefinitionsById.Values;

    public IEnumerable<AdventureNodeDefinition> GetNodeDefinitionsFromStage(string stageId) =>
        GetAdventureStageDefinition(stageId).Nodes ?? [];

    /// <summary>
    /// An unknown campaign or missing map throws at the call, a missing stage only while the result
    /// is enumerated. Unlike GetAdventureStages, a campaign without stages gives an empty result.
    /// </summary>
    public IEnumerable<AdventureNodeDefinition> GetNodeDefinitionsFromCampaign(string campaignId) =>
        StagesOf(campaignId).SelectMany(stage => stage.Nodes ?? []);

    public IEnumerable<AdventurePuzzleTriggerDefinition> GetPuzzleTriggerDefinitions(string stageId) =>
        GetAdventureStageDefinition(stageId).PuzzleTriggers ?? [];

    public IEnumerable<AdventurePuzzleTargetDefinition> GetPuzzleTargetDefinitions(string stageId) =>
        GetAdventureStageDefinition(stageId).PuzzleTargets ?? [];

    /// <summary>
    /// Trigger ids must be unique within their stage, since SingleOrDefault throws when two match.
    /// The same id on another stage does no harm, as only this stage is searched.
    /// </summary>
    public AdventurePuzzleTriggerDefinition GetPuzzleTriggerDefinition(string stageId, string triggerId) =>
        GetPuzzleTriggerDefinitions(stageId).SingleOrDefault(trigger => trigger.Id == triggerId)
        ?? throw NotFoundOnStage(nameof(AdventurePuzzleTriggerDefinition), triggerId, stageId);

    public AdventurePuzzleTargetDefinition GetPuzzleTargetDefinition(string stageId, string targetId) =>
        GetPuzzleTargetDefinitions(stageId).SingleOrDefault(target => target.Id == targetId)
        ?? throw NotFoundOnStage(nameof(AdventurePuzzleTargetDefinition), targetId, stageId);

    /// <summary>
    /// False means that the stage exists without such an area; an unknown stage throws.
    /// </summary>
    public bool DoesStageHaveAreaDefinition(string stageId, string areaId) => FindArea(stageId, areaId) is not null;

    public AdventureAreaDefinition GetAreaDefinition(string stageId, string areaId) =>
        FindArea(stageId, areaId) ?? throw NotFound(nameof(AdventureAreaDefinition), areaId);

    /// <summary>
    /// False means that no effects are recorded under this id, whether or not such a stage exists.
    /// The attribute lets callers use the definition without a null check after true.
    /// </summary>
    public bool TryGetStageEffectsDefinition(
        string stageId, [NotNullWhen(true)] out AdventureStageEffectsDefinition? definition)
    {
        stageId.ThrowIfNullOrEmpty(nameof(stageId));
        return _stageEffectsByStageId.TryGetValue(stageId, out definition);
    }

    IEnumerable<AdventureStageDefinition> StagesOf(string campaignId)
    {
        var map = GetAdventureMapDefinition(campaignId)
            ?? throw new InvalidOperationException($"Campaign {campaignId} has no map.");
        return map.StageIds.Select(GetAdventureStageDefinition);
    }

    AdventureAreaDefinition? FindArea(string stageId, string areaId)
    {
        stageId.ThrowIfNull(nameof(stageId));
        areaId.ThrowIfNull(nameof(areaId));
        // Null for a stage without areas as well as for an unmatched id; if two areas share an id,
        // the first wins.
        return GetAdventureStageDefinition(stageId).Areas?.FirstOrDefault(area => area.Id == areaId);
    }

    static InvalidOperationException NotFoundOnStage(string record, string id, string stageId) =>
        new($"Couldn't find an {record} with id {id} from stage with id {stageId}.");
}
