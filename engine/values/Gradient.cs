namespace Corvel.Engine;

/// <summary>Colours along a way from 0 to 1.</summary>
public sealed class Gradient
{
    readonly GradientKey[] keys;

    public Gradient(params IEnumerable<GradientKey> keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<GradientKey> Keys => keys;

    public Color At(float time)
    {
        if (keys.Length == 0) return Color.White;
        if (time <= keys[0].Time) return keys[0].Color;
        for (var i = 1; i < keys.Length; i++)
        {
            var (from, to) = (keys[i - 1], keys[i]);
            if (time < to.Time) return Color.Lerp(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
        }
        return keys[^1].Color;
    }
}

/// <summary>A colour at a place of a <see cref="Gradient"/>.</summary>
public readonly record struct GradientKey(float Time, Color Color);
