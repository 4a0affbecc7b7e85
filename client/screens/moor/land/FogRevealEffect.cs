/*
 * Fades in the given fog tiles by tinting each of them, while the shadow sheet is hidden as a
 * whole until the fade is over.
 */
namespace Corvel.UI.Adventure;

/// <summary>Lets the fog over an area that was found come up.</summary>
public sealed class FogRevealEffect : Component
{
    const float RevealTime = 2.5f;

    [Setting] Tilemap _fog = null!;
    [Setting] Tilemap _shadow = null!;

    public async Task RevealFogAsync(IReadOnlyCollection<TileIndex> fogTiles, CancellationToken token)
    {
        SetAlpha(0);
        _shadow.Color = _shadow.Color.WithAlpha(0);
        try
        {
            var rise = Tweens.Value(static () => 0, SetAlpha, 1, RevealTime);
            rise.Ease = Ease.InCubic;
            // Cancelling does not shorten the fade: the token is looked at only once the tween has
            // stopped.
            await rise.WhenStopped();
            token.ThrowIfCancellationRequested();
        }
        finally
        {
            // Runs on cancellation too, so the fog does not stay transparent.
            SetAlpha(1);
            _shadow.Color = _shadow.Color.WithAlpha(1);
        }

        void SetAlpha(float alpha)
        {
            foreach (var tile in fogTiles) _fog.Tint(tile.ToCell(), Color.White.WithAlpha(alpha));
        }
    }
}
