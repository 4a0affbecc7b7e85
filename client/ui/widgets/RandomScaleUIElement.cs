namespace Corvel.UI;

using System.Numerics;

/// <summary>Flickers in its size, and never as its neighbour does.</summary>
public sealed class RandomScaleUIElement : Component
{
    Vector3 _baseScale;

    /// <summary>The most that it grows, as a part of one.</summary>
    public float Amplitude { get; set; } = .2f;

    public float Frequency { get; set; } = 1.5f;

    protected override void OnStart() => _baseScale = Owner.LocalScale;

    protected override void OnUpdate()
    {
        var (place, time) = (Owner.WorldPosition, (float)Time.Now * Frequency);
        Owner.LocalScale = _baseScale + new Vector3(Noise.At(place.X + time, place.Y + time) * Amplitude);
    }
}
