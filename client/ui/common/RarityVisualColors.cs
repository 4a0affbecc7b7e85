namespace Corvel.Common;

/// <summary>The light in which a rarity shows. Half a star changes nothing.</summary>
public static class RarityVisualColors
{
    public static readonly Color Good = Of(153, 209, 108);
    public static readonly Color Great = Of(123, 222, 248);
    public static readonly Color Excellent = Of(235, 82, 237);
    public static readonly Color Awesome = Of(255, 149, 55);
    public static readonly Color Rad = Of(223, 0, 81);
    public static readonly Color Ultra = Of(141, 251, 221);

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

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
