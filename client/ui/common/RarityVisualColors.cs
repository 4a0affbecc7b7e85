namespace Corvel.Common;

/// <summary>The light in which a rarity shows. Half a star changes nothing.</summary>
public static class RarityVisualColors
{
    public static readonly Color Good = Color.FromRgb(0x99D16C);
    public static readonly Color Great = Color.FromRgb(0x7BDEF8);
    public static readonly Color Excellent = Color.FromRgb(0xEB52ED);
    public static readonly Color Awesome = Color.FromRgb(0xFF9537);
    public static readonly Color Rad = Color.FromRgb(0xDF0051);
    public static readonly Color Ultra = Color.FromRgb(0x8DFBDD);

    /// <summary>Stars beyond the first medal keep its light.</summary>
    public static Color GetVisualColor(Rarity rarity) => rarity switch
    {
        Rarity.Good => Good,
        Rarity.Great or Rarity.GreatPlus => Great,
        Rarity.Excellent or Rarity.ExcellentPlus => Excellent,
        Rarity.Awesome or Rarity.AwesomePlus => Awesome,
        Rarity.Rad or Rarity.RadPlus => Rad,
        >= Rarity.Ultra and <= Rarity.UltraPlus4 => Ultra,
        _ => throw new ArgumentException($"Unknown rarity {rarity}"),
    };
}
