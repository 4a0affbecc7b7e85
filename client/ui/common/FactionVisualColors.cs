namespace Corvel.Common;

/// <summary>The colours in which effects and texts show a faction, and what helps or harms.</summary>
public static class FactionVisualColors
{
    public static readonly Color Red = Of(255, 96, 136);
    public static readonly Color Green = Of(25, 226, 124);
    public static readonly Color Blue = Of(45, 193, 255);
    public static readonly Color Light = Of(254, 191, 52);
    public static readonly Color Dark = Of(191, 126, 255);

    public static readonly Color RedAlternate = Of(192, 0, 108);
    public static readonly Color GreenAlternate = Of(0, 140, 99);
    public static readonly Color BlueAlternate = Of(0, 81, 192);
    public static readonly Color LightAlternate = Of(220, 72, 0);
    public static readonly Color DarkAlternate = Of(104, 0, 192);

    public static readonly Color PositiveBuff = new(0.52734375f, 0.76171875f, 0.0625f);
    public static readonly Color NegativeBuff = Of(255, 63, 63);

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

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);

    static ArgumentException Unknown(FactionColor faction) => new($"Unknown faction color {faction}");
}
