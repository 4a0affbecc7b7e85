namespace Corvel.Engine;

using System.Globalization;

/// <summary>A colour with straight alpha; 0 to 1 in every channel, more where something glows.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float t) => new(
        from.R + (to.R - from.R) * t,
        from.G + (to.G - from.G) * t,
        from.B + (to.B - from.B) * t,
        from.A + (to.A - from.A) * t);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>As designers write it: 0xFFCC00.</summary>
    public static Color FromRgb(uint rgb) => FromBytes(rgb >> 16, rgb >> 8, rgb, 255);

    /// <summary>All three from 0 to 1; the hue begins and ends with red.</summary>
    public static Color FromHsv(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int shift)
        {
            var place = (shift + hue * 6) % 6;
            return value * (1 - saturation * Math.Clamp(Math.Min(place, 4 - place), 0, 1));
        }
    }

    /// <summary>Reads "#RGB", "#RRGGBB" and "#RRGGBBAA".</summary>
    public static bool TryParse(string text, out Color color)
    {
        color = default;
        if (text.Length is not (4 or 7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        color = text.Length switch
        {
            4 => FromBytes((bits >> 8 & 15) * 17, (bits >> 4 & 15) * 17, (bits & 15) * 17, 255),
            7 => FromRgb(bits),
            _ => FromBytes(bits >> 24, bits >> 16, bits >> 8, bits),
        };
        return true;
    }

    static Color FromBytes(uint r, uint g, uint b, uint a) =>
        new((r & 255) / 255f, (g & 255) / 255f, (b & 255) / 255f, (a & 255) / 255f);
}
