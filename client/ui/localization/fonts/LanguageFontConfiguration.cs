namespace Corvel.Localization.Fonts;

/// <summary>What one language adds to each of the base fonts.</summary>
[SettingGroup]
public sealed class LanguageFontConfiguration
{
    public FontFallbackConfiguration Primary { get; set; } = new();
    public FontFallbackConfiguration Secondary { get; set; } = new();

    /// <summary>For what players type.</summary>
    public FontFallbackConfiguration UserInput { get; set; } = new();

    public FontFallbackConfiguration BaseBlack { get; set; } = new();
    public FontFallbackConfiguration BaseLight { get; set; } = new();
}
