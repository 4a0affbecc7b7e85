namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Takes the engine's values to Skia's and back.</summary>
static class SkiaValues
{
    public static SKColor ToSkia(this Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    public static Color ToEngine(this SKColor color) => new(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);

    /// <summary>The placement of a flat thing. Turns out of the picture's plane show as narrowing.</summary>
    public static SKMatrix ToSkia(this in Matrix4x4 matrix) => new(matrix.M11, matrix.M21, matrix.M41, matrix.M12, matrix.M22, matrix.M42, 0, 0, 1);

    /// <summary>The same rectangle where y grows downwards.</summary>
    public static SKRect ToSkia(this Rect rect) => new(rect.X, -rect.YMax, rect.XMax, -rect.Y);

    static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
