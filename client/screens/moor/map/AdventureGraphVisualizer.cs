namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>What stands on the land. Puzzles look as they have been left.</summary>
public sealed class AdventureGraphVisualizer : Component
{
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IResourceService _resourceService = null!;

    [Setting] Tilemap _tilemap = null!;

    readonly Dictionary<string, ObjectTile> _tiles = [];
    ICampaignStage _stage = null!;

    public async Task ShowAsync(ICampaignStage stage, CancellationToken token)
    {
        _stage = stage;
        if (_tiles.Count == 0)
        {
            var looks = _definitionProvider.TileAssetDefinitions;
            // Pictures are read beside the game; what stands on the land then finds them ready.
            var pictures = await Task.WhenAll(looks.Select(look => look.TileAssetKeyRef).Distinct().Select(address => _resourceService.LoadResource<FigureArt>(address, this, token)));
            var templates = await Task.WhenAll(looks.Select(look => _resourceService.LoadResource<SceneObject>(look.TileAssetKeyRef, this, token)));
            token.ThrowIfCancellationRequested();
            foreach (var (look, template) in looks.Zip(templates))
            {
                if (template is not null) _tiles[look.Id] = new(look.Id, template);
            }
            GC.KeepAlive(pictures);
        }
        SyncNodesWithMapModel();
    }

    /// <summary>What is done with is gone, except for levers and what they move.</summary>
    public void SyncNodesWithMapModel()
    {
        _tilemap.Clear();
        foreach (var node in _stage.MapModel.GetVisibleNodes().Where(static node => IsPuzzle(node) || !node.IsNodeCompleted))
            Show(node);
    }

    /// <summary>Shows one node as it is now.</summary>
    public void Show(IAdventureNode node)
    {
        _tilemap[node.Coordinates.ToCell()] = FindTile(GetTileId(node));
        SyncFogAt(node);
        if (!IsPuzzle(node) || GetPuzzleNodeAnimationAt(node.Coordinates) is not { } animation) return;
        animation.ShowState(GetState(node));
        animation.ShowInteractability(IsInteractable(node));
    }

    /// <summary>A flag on a high pole would stick out of the fog.</summary>
    public void SyncFog()
    {
        foreach (var node in _stage.MapModel.GetVisibleNodes()) SyncFogAt(node);
    }

    public void RemoveTileAt(TileIndex tile) => _tilemap[tile.ToCell()] = null;

    public Vector3 GetTileWorldCoordinates(TileIndex tile) => _tilemap.Grid.CenterOf(tile.ToCell());

    /// <summary>None for what does not move.</summary>
    public PuzzleNodeAnimation? GetPuzzleNodeAnimationAt(TileIndex tile) => _tilemap.ObjectAt(tile.ToCell())?.Get<PuzzleNodeAnimation>();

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

    /// <summary>A look that nobody has drawn leaves its place empty; the rest of the land is there all the same.</summary>
    ObjectTile? FindTile(string tileId)
    {
        if (AdventureConstants.IsEmptyPuzzleNode(tileId)) return null;
        if (_tiles.TryGetValue(tileId, out var tile)) return tile;
        Log.Error($"Tile with id: {tileId} not found.");
        return null;
    }
}
