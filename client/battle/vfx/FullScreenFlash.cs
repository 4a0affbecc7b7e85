/*
 * Fades a sprite to the flash colour and on to the transparent one, then hides it; a call during
 * the fade restarts the running sequence.
 */
namespace Corvel.Battle.Effects;

/// <summary>Lights the whole screen for a moment when a hard blow lands.</summary>
public sealed class FullScreenFlash : Component
{
    [Setting] SpriteRenderer? _flash;
    [Setting] Color _flashColor = Color.White.WithAlpha(.75f);
    [Setting] Color _transparentColor = Color.White.WithAlpha(0);
    [Setting] float _stepTime = 0.05f;
    TweenSequence? _sequence;

    public void Animate()
    {
        // Inactive children are searched too, since the sprite is switched off between flashes.
        var flash = _flash ??= Owner.InChildren<SpriteRenderer>(includeInactive: true)!;
        flash.Owner.SetActive(true);
        if (_sequence is not null)
        {
            _sequence.Restart();
            return;
        }
        _sequence = new TweenSequence { Target = flash }
            .Append(flash.DoColor(_flashColor, _stepTime))
            .Append(flash.DoColor(_transparentColor, _stepTime));
        _sequence.OnComplete = () =>
        {
            flash.Owner.SetActive(false);
            // Clearing the field makes the next call build a new sequence rather than restart a
            // finished one.
            _sequence = null;
        };
    }
}
