namespace Corvel.UI.Adventure;

/// <summary>The ground of a stage. Areas that are not found yet are not to be seen.</summary>
public sealed class AdventureBackgroundTileVisualizer : Component
{
    const int Nothing = -1;

    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IResourceService _resourceService = null!;

    [Setting] Tilemap _tilemap = null!;

    /// <summary>No card is quite as bright as the one beside it.</summary>
    [Setting] float _darkest = .92f;

    /// <summary>So many shades there are between the darkest and white.</summary>
    [Setting] int _shades = 4;

    ITileGrid _grid = null!;

    public Tilemap Tilemap => _tilemap;

    public async Task InitializeAsync(ICampaignStage stage, CancellationToken token)
    {
        _grid = stage.MapModel.TileGrid;
        var definition = _definitionProvider.GetAdventureStageDefinition(stage.Id);
        var ground = definition.BackgroundTiles!;
        var names = _definitionProvider.GetAdventureBackgroundTilesetDefinition(definition.BackgroundTilesetId!).TileAssetKeys!;
        var cards = await Task.WhenAll(names.Select(name => _resourceService.LoadResource<Sprite>(name, this, token)));
        token.ThrowIfCancellationRequested();
        _tilemap.Clear();
        _tilemap.Put(
            from card in ground.TileIndices.Index()
            where card.Item != Nothing
            let cell = new Cell(ground.MinX + card.Index % ground.SizeX, ground.MinY + card.Index / ground.SizeX)
            select new TileChange(cell, new SpriteTile(names[card.Item], cards[card.Item]!), ShadeOf(cell)));
        SyncHiddenTiles();
    }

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

    /// <summary>The same on each visit.</summary>
    Color ShadeOf(Cell cell)
    {
        var shade = _darkest + (1 - _darkest) * new Random((cell.X << 16) ^ cell.Y).Next(_shades + 1) / _shades;
        return new(shade, shade, shade);
    }
}
