namespace Corvel.UI;

/// <summary>Sets of colours that a screen can wear, such as one for each season. The first one is the default.</summary>
public sealed class ColorPaletteAsset : DataAsset
{
    const string DefaultId = "default";

    public List<ColorPalette> Colors { get; set; } = [];

    /// <summary>The palette of this name in any spelling, else the default; none when there are no palettes.</summary>
    public ColorPalette? GetColorPalette(string colorPaletteId) =>
        Colors.Find(palette => !colorPaletteId.Equals(DefaultId, StringComparison.OrdinalIgnoreCase) && palette.Id.Equals(colorPaletteId, StringComparison.OrdinalIgnoreCase))
        ?? Colors.FirstOrDefault();
}

[SettingGroup]
public sealed class ColorPalette
{
    public string Id { get; set; } = "";
    public List<ColorPaletteElement> Elements { get; set; } = [];
}

/// <summary>The colours of one part of a screen: its lower edge first, its upper edge second.</summary>
[SettingGroup]
public sealed class ColorPaletteElement
{
    public string Id { get; set; } = "";
    public Gradient Color { get; set; } = new();
}
