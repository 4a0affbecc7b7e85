/*
 * Keeps a shadow under a followed object at the height noted by Init, and does nothing before Init
 * or without a living object to follow.
 */
namespace Corvel.Battle;

/// <summary>A shadow that stays on the ground, and fades as its figure rises.</summary>
public sealed class BlobShadowController : Component
{
    [Setting] SpriteRenderer _renderer = null!;
    float _posY, _fullAlpha, _followTransformYOriginal;
    bool _isReady;

    [Setting] public SceneObject? FollowTransform { get; set; }

    public void Init()
    {
        _renderer ??= Get<SpriteRenderer>()!;
        _posY = Owner.WorldPosition.Y;
        // Read only the first time: afterwards OnUpdate may have faded the colour, and a repeated
        // Init would take that for full strength.
        if (!_isReady) _fullAlpha = _renderer.Color.A;
        _followTransformYOriginal = FollowTransform?.WorldPosition.Y ?? 0;
        _isReady = true;
    }

    protected override void OnUpdate()
    {
        if (!_isReady || FollowTransform is not { IsAlive: true } followed) return;
        var place = followed.WorldPosition;
        Owner.WorldPosition = place with { Y = _posY };
        // A rise of 0.25 leaves 75% of the alpha, and 1 or more leaves none.
        _renderer.Color = Color.Black.WithAlpha(_fullAlpha * (1 - Math.Clamp(place.Y - _followTransformYOriginal, 0, 1)));
    }
}
