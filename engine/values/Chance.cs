namespace Corvel.Engine;

using System.Numerics;

/// <summary>Chance for the eye only: sparks, shakes, idle movements. What decides a game has a generator of its own.</summary>
public static class Chance
{
    [ThreadStatic] static Random? source;

    static Random Source => source ??= new();

    /// <summary>Gives the same numbers after the same seed.</summary>
    public static void Seed(int seed) => source = new(seed);

    /// <summary>From 0 up to, but not including, 1.</summary>
    public static float Next() => Source.NextSingle();

    public static float Range(float from, float to) => from + (to - from) * Next();

    /// <summary>A whole number; the end is not included.</summary>
    public static int Range(int from, int to) => to <= from ? from : Source.Next(from, to);

    /// <summary>A point in the circle of radius 1, every place as likely as any other.</summary>
    public static Vector2 InCircle()
    {
        var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Next());
    }
}
