namespace Corvel.Engine;

/// <summary>How a stretch of marked-up text differs from the text around it.</summary>
public readonly record struct TextStyle(Color? Color = null, float Scale = 1, bool Bold = false, bool Italic = false, bool Underlined = false, bool Struck = false, string? Link = null, string? Sprite = null)
{
    public static readonly TextStyle Plain = new(null);
}
