namespace Corvel.UI.Adventure;

/// <summary>Everything that can stand on the land, by the ids that the stages use.</summary>
public sealed class TileStorage(IResourceService resourceService)
{
    readonly Dictionary<string, ObjectTile> _tiles = [];

    /// <param name="owner">Keeps the templates as long as it lives.</param>
    public async Task CreateTilesAsync(IAdventureDefinitionProvider definitionProvider, Component owner, CancellationToken token)
    {
        if (_tiles.Count > 0) return;
        var looks = definitionProvider.TileAssetDefinitions;
        // Pictures are read beside the game; what stands on the land then finds them ready.
        var pictures = await Task.WhenAll(looks.Select(look => look.TileAssetKeyRef).Distinct().Select(address => resourceService.LoadResource<FigureArt>(address, owner, token)));
        var templates = await Task.WhenAll(looks.Select(look => resourceService.LoadResource<SceneObject>(look.TileAssetKeyRef, owner, token)));
        token.ThrowIfCancellationRequested();
        foreach (var (look, template) in looks.Zip(templates))
        {
            if (template is not null) _tiles[look.Id] = new(look.Id, template);
        }
        GC.KeepAlive(pictures);
    }

    /// <summary>A look that nobody has drawn leaves its place empty; the rest of the land is there all the same.</summary>
    public ObjectTile? GetTile(string tileId)
    {
        if (AdventureConstants.IsEmptyPuzzleNode(tileId)) return null;
        if (_tiles.TryGetValue(tileId, out var tile)) return tile;
        Log.Error($"Tile with id: {tileId} not found.");
        return null;
    }
}
