/*
 * Paints the ground of a stage and keeps undiscovered tiles transparent. InitializeAsync must run
 * first, since it stores the grid that the other methods read. SyncHiddenTiles has to be called
 * again whenever tiles are uncovered, because nothing here watches the grid.
 */
namespace Corvel.UI.Adventure;

/// <summary>The ground of a stage. Areas that are not found yet are not to be seen.</summary>
public sealed class AdventureBackgroundTileVisualizer : Component
{
    /// <summary>
    /// Marks a gap in the ground list, where no tile is placed.
    /// </summary>
    const int Nothing = -1;

    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IResourceService _resourceService = null!;

    [Setting] Tilemap _tilemap = null!;
    [Setting] TileColorRandomizer _colors = null!;

    ITileGrid _grid = null!;

    public Tilemap Tilemap => _tilemap;

    public async Task InitializeAsync(ICampaignStage stage, CancellationToken token)
    {
        _grid = stage.MapModel.TileGrid;
        var definition = _definitionProvider.GetAdventureStageDefinition(stage.Id);
        var ground = definition.BackgroundTiles!;
        var names = _definitionProvider.GetAdventureBackgroundTilesetDefinition(definition.BackgroundTilesetId!).TileAssetKeys!;
        // The results keep the order of the names, so one ground entry indexes both lists.
        var cards = await Task.WhenAll(names.Select(name => _resourceService.LoadResource<Sprite>(name, this, token)));
        // Checked before clearing, so a cancelled load leaves the drawn tiles alone.
        token.ThrowIfCancellationRequested();
        _tilemap.Clear();
        // The ground is stored row by row. With SizeX 10, MinX -5 and MinY 0, entry 23 lands in
        // column -5 + 3 = -2 and row 0 + 2 = 2.
        _tilemap.Put(
            from card in ground.TileIndices.Index()
            where card.Item != Nothing
            let cell = new Cell(ground.MinX + card.Index % ground.SizeX, ground.MinY + card.Index / ground.SizeX)
            select new TileChange(cell, new SpriteTile(names[card.Item], cards[card.Item]!), _colors.GetColor(names[card.Item], cell)));
        SyncHiddenTiles();
    }

    /// <summary>
    /// Changes the alpha alone, so each tile keeps its randomised colour when it appears.
    /// </summary>
    public void SyncHiddenTiles()
    {
        foreach (var tile in _grid.GetTileCoordinates())
            _tilemap.Tint(tile.ToCell(), _tilemap.ColorOf(tile.ToCell()).WithAlpha(_grid.IsTileHidden(tile) ? 0 : 1));
    }

    /// <summary>What can be seen of the land.</summary>
    public Rect GetVisibleTileBounds() => GetTileBounds(_grid.GetVisibleTileCoordinates());

    /// <summary>What the ground under these tiles covers in the world.</summary>
    public Rect GetTileBounds(IEnumerable<TileIndex> tiles) =>
        _tilemap.BoundsOf([.. tiles.Select(CoordinateConversions.ToCell).Where(cell => _tilemap[cell] is not null)]);
}
