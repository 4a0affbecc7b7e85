namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>What stands on the land. Puzzles look as they have been left.</summary>
public sealed class AdventureGraphVisualizer : Component
{
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IResourceService _resourceService = null!;

    [Setting] Tilemap _tilemap = null!;

    TileStorage? _tileStorage;
    ICampaignStage _stage = null!;

    public async Task InitializeAsync(ICampaignStage stage, CancellationToken token)
    {
        _stage = stage;
        await (_tileStorage ??= new(_resourceService)).CreateTilesAsync(_definitionProvider, this, token);
        SyncNodesWithMapModel();
    }

    /// <summary>What is done with is gone, except for levers and what they move.</summary>
    public void SyncNodesWithMapModel()
    {
        _tilemap.Clear();
        foreach (var node in _stage.MapModel.GetVisibleNodes().Where(static node => IsPuzzle(node) || !node.IsNodeCompleted))
            Show(node);
    }

    /// <summary>Shows a part of a puzzle as it is now, or that nothing of it is left.</summary>
    public void VisualizePuzzleNodeTriggered(string nodeId, TileIndex tile)
    {
        if (_stage.MapModel.TryFindNodeById(nodeId, out var node)) Show(node);
        else SetNodeCompletedVisualsAt(tile);
    }

    /// <summary>A flag on a high pole would stick out of the fog.</summary>
    public void SyncFog()
    {
        foreach (var node in _stage.MapModel.GetVisibleNodes()) SyncFogAt(node);
    }

    /// <summary>Even in fog, until that is looked at again.</summary>
    public void ShowAt(IEnumerable<TileIndex> tiles)
    {
        foreach (var tile in tiles) _tilemap.ObjectAt(tile.ToCell())?.SetActive(true);
    }

    public void SetNodeCompletedVisualsAt(TileIndex tile) => _tilemap[tile.ToCell()] = null;

    public Vector3 GetTileWorldCoordinates(TileIndex tile) => _tilemap.Grid.TileIndexToWorldPosition(tile);

    /// <summary>None for what does not move.</summary>
    public PuzzleNodeAnimation? GetPuzzleNodeAnimation(TileIndex tile) => _tilemap.ObjectAt(tile.ToCell())?.Get<PuzzleNodeAnimation>();

    void Show(IAdventureNode node)
    {
        _tilemap[node.Coordinates.ToCell()] = _tileStorage!.GetTile(GetTileId(node));
        SyncFogAt(node);
        if (!IsPuzzle(node) || GetPuzzleNodeAnimation(node.Coordinates) is not { } animation) return;
        animation.ShowState(GetState(node));
        animation.ShowInteractability(IsInteractable(node));
    }

    void SyncFogAt(IAdventureNode node) => _tilemap.ObjectAt(node.Coordinates.ToCell())?.SetActive(!_stage.MapModel.HasFogAt(node.Coordinates));

    static bool IsPuzzle(IAdventureNode node) => node.NodeType is AdventureNodeType.PuzzleTrigger or AdventureNodeType.PuzzleTarget;

    /// <summary>A lever that turns once is done with after that.</summary>
    bool IsInteractable(IAdventureNode node) => node.NodeType != AdventureNodeType.PuzzleTrigger
        || node.NodeSteps.GetCurrentStep() is not null && _stage.PuzzleModel.IsTriggerInteractable(node.Id);

    int GetState(IAdventureNode node) => node.NodeType == AdventureNodeType.PuzzleTarget
        ? _stage.PuzzleModel.GetReadOnlyTarget(node.Id).State : _stage.PuzzleModel.GetReadOnlyTrigger(node.Id).State;

    string GetTileId(IAdventureNode node) => node.NodeType switch
    {
        AdventureNodeType.PuzzleTarget => _definitionProvider.GetPuzzleTargetDefinition(_stage.Id, node.Id).States![GetState(node)].TileId,
        AdventureNodeType.PuzzleTrigger => _definitionProvider.GetPuzzleTriggerDefinition(_stage.Id, node.Id).States![GetState(node)].TileId,
        _ => _definitionProvider.GetNodeDefinitionsFromStage(_stage.Id).Single(definition => definition.Id == node.Id).TileId,
    };
}
