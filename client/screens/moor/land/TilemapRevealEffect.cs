namespace Corvel.UI.Adventure;

/// <summary>Uncovers hidden ground: cards of light come up one after another, and give way to what lies beneath.</summary>
public sealed class TilemapRevealEffect : Component
{
    const float ComeTime = 1, GoTime = .6f;

    [Setting] Tilemap _light = null!;
    [Setting] Sprite _card = null!;

    Tween? _running;

    /// <summary>Ends when the ground may show; the light goes on fading.</summary>
    public async Task RevealAsync(IReadOnlyList<TileIndex> tiles, CancellationToken token)
    {
        // Two at once would share their cards.
        _running?.Complete();
        _light.Color = Color.White;
        _light.Put(tiles.Select(tile => new TileChange(tile.ToCell(), new SpriteTile("Light", _card), Color.Clear)));
        _running = Tweens.Value(static () => 0, way =>
        {
            foreach (var (i, tile) in tiles.Index())
                _light.Tint(tile.ToCell(), Color.White.WithAlpha(Math.Clamp(way * 2 - (float)i / tiles.Count, 0, 1)));
        }, 1, ComeTime);
        await _running.WhenStopped();
        token.ThrowIfCancellationRequested();
        _running = Tweens.Value(() => _light.Color, color => _light.Color = color, Color.White.WithAlpha(0), GoTime);
        _running.OnKill = _light.Clear;
    }
}
