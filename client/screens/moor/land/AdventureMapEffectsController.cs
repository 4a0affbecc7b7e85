/*
 * Dresses one stage of the land with effects loaded by address. InitializeAsync strips what the
 * last stage left, loads overlays, decoration templates and liquid tiles with their materials, and
 * keeps the latter two kinds in _strewn and _liquids. SyncWithGround builds decorations and water
 * from those lists, and can be called again when the ground changes, since it destroys its earlier
 * copies first. OnUpdate sways the water sheets made there. The ground tilemap has to be filled
 * before a sync, because the cells are read from it.
 */
namespace Corvel.UI.Adventure;

/// <summary>Dresses the land as its stage wants it: weather over everything, small things strewn over some grounds, and light on the water.</summary>
public sealed class AdventureMapEffectsController : Component
{
    /// <summary>How far the light on the water slides, and how fast.</summary>
    const float Tide = .12f, TideSpeed = .9f;

    readonly List<SceneObject> _createdDecorationEffects = [];
    readonly List<Tilemap> _createdLiquidAreas = [];

    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IResourceService _resourceService = null!;

    [Setting] AdventureBackgroundTileVisualizer _ground = null!;
    [Setting] SceneObject _overlays = null!;
    [Setting] SceneObject _decorations = null!;

    /// <summary>Copied for each kind of water.</summary>
    [Setting] Tilemap _water = null!;

    IReadOnlyList<(DecorationEffectDefinition Definition, IReadOnlyList<SceneObject> Templates)> _strewn = [];
    IReadOnlyList<(LiquidAreaDefinition Definition, SpriteTile Tile, Engine.Material Material)> _liquids = [];

    public async Task InitializeAsync(string stageId, CancellationToken token)
    {
        foreach (var overlay in _overlays.Children.ToList()) overlay.Destroy();
        (_strewn, _liquids) = ([], []);
        // Both lists are empty here, so this only takes away the last stage's things; a stage
        // without effects then stays bare.
        SyncWithGround();
        if (!_definitionProvider.TryGetStageEffectsDefinition(stageId, out var effects)) return;
        var overlays = await Task.WhenAll(effects.OverlayEffects!.Select(overlay => LoadAsync<SceneObject>(overlay.EffectPrefabPath, token)));
        _strewn = await Task.WhenAll(effects.DecorationEffects!.Select(async things =>
            (things, (IReadOnlyList<SceneObject>)await Task.WhenAll(things.EffectPrefabPaths!.Select(path => LoadAsync<SceneObject>(path, token))))));
        _liquids = await Task.WhenAll(effects.LiquidAreas!.Select(async liquid =>
            (liquid, new SpriteTile(liquid.EffectTilePath, await LoadAsync<Sprite>(liquid.EffectTilePath, token)), await LoadAsync<Engine.Material>(liquid.EffectMaterialPath, token))));
        // Overlays are copied only after the loads have succeeded and the token still stands, so a
        // failed or cancelled start leaves none behind.
        token.ThrowIfCancellationRequested();
        foreach (var overlay in overlays) overlay.Copy(_overlays).SetLayerInTree(Owner.Layer);
        SyncWithGround();
    }

    /// <summary>Dresses the ground anew; after more of the land has been found.</summary>
    public void SyncWithGround()
    {
        CreateTileDecorationEffects();
        CreateLiquidAreaEffects();
    }

    /// <summary>The same cells on every visit.</summary>
    public static bool IsTileRandomlySelectedForDecorationEffect(Cell cell, DecorationEffectDefinition definition)
    {
        // The products overflow for all but small coordinates; wrapping keeps the hash going where
        // checked arithmetic would throw.
        unchecked
        {
            var hash = definition.RandomizationSeed + cell.X * 374761393 + cell.Y * 668265263;
            hash = (hash ^ (hash >> 13)) * 1274126177;
            hash ^= hash >> 16;
            // Brings the hash from the int range to 0 to 1. A higher threshold picks fewer cells:
            // a hash of 0 gives about .5, which passes a threshold of .4 but not one of .6.
            return (FixedPoint)(float)((hash + 2147483648.0) / 4294967295.0) > definition.FrequencyThreshold;
        }
    }

    protected override void OnUpdate()
    {
        // The sheets share one shift, at most .12 to either side; a full sway takes about seven
        // seconds (2π / .9).
        var shift = MathF.Sin((float)Time.Now * TideSpeed) * Tide;
        foreach (var water in _createdLiquidAreas) water.Owner.LocalPosition = new(shift, 0, 0);
    }

    void CreateTileDecorationEffects()
    {
        foreach (var thing in _createdDecorationEffects) thing.Destroy();
        _createdDecorationEffects.Clear();
        foreach (var (definition, templates) in _strewn)
        {
            // The hash fixes which cells are chosen, but the template is drawn anew, so a sync can
            // change what stands there.
            foreach (var cell in FindGround(definition.TargetTiles!).Where(cell => IsTileRandomlySelectedForDecorationEffect(cell, definition)))
                Strew(templates[Random.Shared.Next(templates.Count)], cell);
        }
    }

    void CreateLiquidAreaEffects()
    {
        foreach (var water in _createdLiquidAreas) water.Owner.Destroy();
        _createdLiquidAreas.Clear();
        foreach (var (definition, tile, material) in _liquids)
        {
            var water = _water.Owner.Copy(_water.Owner.Parent).Get<Tilemap>()!;
            water.Owner.SetActive(true);
            water.Material = material;
            water.Put(FindGround(definition.TargetTiles!).Select(cell => new TileChange(cell, tile)));
            _createdLiquidAreas.Add(water);
        }
    }

    /// <summary>In rows from below; nothing of what is hidden.</summary>
    IEnumerable<Cell> FindGround(IReadOnlySet<string> names)
    {
        // Hidden ground is told by an alpha of 0, so it is dressed only by a sync that comes after
        // its colour has risen.
        var ground = _ground.Tilemap;
        return ground.Cells.Where(cell => names.Contains(ground[cell]!.Name) && ground.ColorOf(cell).A > 0).OrderBy(static cell => cell.Y).ThenBy(static cell => cell.X);
    }

    void Strew(SceneObject template, Cell cell)
    {
        var thing = template.Copy(_decorations);
        thing.WorldPosition = _ground.Tilemap.Grid.CenterOf(cell);
        thing.SetLayerInTree(Owner.Layer);
        _createdDecorationEffects.Add(thing);
    }

    /// <summary>
    /// A load that yields null becomes an exception, which ends InitializeAsync.
    /// </summary>
    async Task<T> LoadAsync<T>(string address, CancellationToken token) where T : class =>
        await _resourceService.LoadResource<T>(address, this, token) ?? throw new KeyNotFoundException($"Nothing lies at \"{address}\".");
}
