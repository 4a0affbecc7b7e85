namespace Corvel.Engine;

/// <summary>A colour in four bytes, as vertices carry it.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);

    public static Color32 From(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    public static implicit operator Color(Color32 color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    /// <summary>Multiplies channel by channel; halves round to the even neighbour.</summary>
    public static Color32 operator *(Color32 color, Color factor) =>
        new(Byte(color.R / 255f * factor.R), Byte(color.G / 255f * factor.G), Byte(color.B / 255f * factor.B), Byte(color.A / 255f * factor.A));

    static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
