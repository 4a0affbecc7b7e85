namespace Corvel.Localization.Fonts;

/// <summary>The fonts that draw what a base font lacks, in the order in which they are asked.</summary>
[SettingGroup]
public sealed class FontFallbackConfiguration
{
    public List<AssetReference> Fallbacks { get; set; } = [];
}
