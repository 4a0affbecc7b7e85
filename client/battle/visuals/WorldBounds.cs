namespace Corvel.Battle;

using System.Numerics;
using Corvel.Engine;

/// <summary>The part of the world that a battle takes place in. Heavy blows make it tremble.</summary>
public sealed class WorldBounds : Component
{
    /// <summary>How fast a shake runs through the noise.</summary>
    const float ShakeFrequency = 25;

    Vector3? restingCenter;
    float shakeDuration, shakeMagnitude;
    bool isShaking;

    public Vector3 Center { get; set; }

    /// <summary>Width and height in units of the world.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public Rect Bounds => new(Center.X - Size.X / 2, Center.Y - Size.Y / 2, Size.X, Size.Y);

    /// <summary>Shakes that overlap last as long and are as strong as the strongest of them.</summary>
    public void ShakeBounds(float duration, float magnitude)
    {
        isShaking = true;
        restingCenter ??= Center;
        shakeDuration = Math.Max(shakeDuration, duration);
        shakeMagnitude = Math.Max(shakeMagnitude, magnitude);
    }

    protected override void OnUpdate()
    {
        if (!isShaking) return;
        if (shakeDuration > 0)
        {
            var time = (float)Time.Now * ShakeFrequency;
            Center = restingCenter!.Value + new Vector3(Sway(0, time), Sway(1, time), Sway(2, time)) * shakeMagnitude;
            shakeDuration -= Time.Delta;
            return;
        }
        Center = restingCenter!.Value;
        (isShaking, shakeMagnitude) = (false, 0);
    }

    static float Sway(float line, float time) => 2 * Noise.At(line, time) - 1;
}
