namespace Corvel.Battle;

using System.Numerics;

/// <summary>The part of the world that a battle takes place in. Heavy blows make it tremble.</summary>
public sealed class WorldBounds : Component
{
    /// <summary>How fast a shake runs through the noise.</summary>
    const float ShakeFrequency = 25;

    Vector3? _restingCenter;
    float _shakeDuration, _shakeMagnitude;
    bool _isShaking;

    public Vector3 Center { get; set; }

    /// <summary>Width and height in units of the world.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public Rect Bounds => new(Center.X - Size.X / 2, Center.Y - Size.Y / 2, Size.X, Size.Y);

    /// <summary>Shakes that overlap last as long and are as strong as the strongest of them.</summary>
    public void ShakeBounds(float duration, float magnitude)
    {
        _isShaking = true;
        _restingCenter ??= Center;
        _shakeDuration = Math.Max(_shakeDuration, duration);
        _shakeMagnitude = Math.Max(_shakeMagnitude, magnitude);
    }

    protected override void OnUpdate()
    {
        if (!_isShaking) return;
        if (_shakeDuration > 0)
        {
            var time = (float)Time.Now * ShakeFrequency;
            Center = _restingCenter!.Value + new Vector3(Sway(0, time), Sway(1, time), Sway(2, time)) * _shakeMagnitude;
            _shakeDuration -= Time.Delta;
            return;
        }
        Center = _restingCenter!.Value;
        (_isShaking, _shakeMagnitude) = (false, 0);
    }

    static float Sway(float line, float time) => 2 * Noise.At(line, time) - 1;
}
