/*
 * Holds a main and a deeper colour for each of five factions, and two colours for buffs that
 * belong to no faction. The two lookup methods choose by faction and throw for any other value, so
 * a new faction needs a colour and a case in both.
 */
namespace Corvel.Common;

/// <summary>The colours in which effects and texts show a faction, and what helps or harms.</summary>
public static class FactionVisualColors
{
    /// <summary>
    /// Two hexadecimal digits each for red, green and blue: FF6088 is 255, 96 and 136.
    /// </summary>
    public static readonly Color Red = Color.FromRgb(0xFF6088);
    public static readonly Color Green = Color.FromRgb(0x19E27C);
    public static readonly Color Blue = Color.FromRgb(0x2DC1FF);
    public static readonly Color Light = Color.FromRgb(0xFEBF34);
    public static readonly Color Dark = Color.FromRgb(0xBF7EFF);

    public static readonly Color RedAlternate = Color.FromRgb(0xC0006C);
    public static readonly Color GreenAlternate = Color.FromRgb(0x008C63);
    public static readonly Color BlueAlternate = Color.FromRgb(0x0051C0);
    public static readonly Color LightAlternate = Color.FromRgb(0xDC4800);
    public static readonly Color DarkAlternate = Color.FromRgb(0x6800C0);

    /// <summary>
    /// Given as fractions of one, not in hexadecimal: 135, 195 and 16 parts of 256.
    /// </summary>
    public static readonly Color PositiveBuff = new(0.52734375f, 0.76171875f, 0.0625f);
    public static readonly Color NegativeBuff = Color.FromRgb(0xFF3F3F);

    public static Color GetVisualColor(FactionColor faction) => faction switch
    {
        FactionColor.R => Red,
        FactionColor.G => Green,
        FactionColor.B => Blue,
        FactionColor.L => Light,
        FactionColor.D => Dark,
        _ => throw Unknown(faction),
    };

    /// <summary>The deeper tone, for what lies beside the first.</summary>
    public static Color GetAlternateVisualColor(FactionColor faction) => faction switch
    {
        FactionColor.R => RedAlternate,
        FactionColor.G => GreenAlternate,
        FactionColor.B => BlueAlternate,
        FactionColor.L => LightAlternate,
        FactionColor.D => DarkAlternate,
        _ => throw Unknown(faction),
    };

    /// <summary>
    /// Only builds the exception; the switch arm that calls it does the throwing.
    /// </summary>
    static ArgumentException Unknown(FactionColor faction) => new($"Unknown faction color {faction}");
}
