namespace Corvel.Engine;

/// <summary>What a text is laid out with.</summary>
public readonly record struct TextFormat(FontAsset Font, float Size)
{
    /// <summary>Distance between lines as a part of the size.</summary>
    public float LineHeight { get; init; } = 1.34f;

    /// <summary>Room between letters as a part of the size.</summary>
    public float Spacing { get; init; }

    /// <summary>Where lines end; none when they may run on.</summary>
    public float? Width { get; init; }

    /// <summary>The width places the lines, but breaks none.</summary>
    public bool Unbroken { get; init; }

    public TextAlign Align { get; init; }
}

/// <summary>Where the lines of a text stand.</summary>
public enum TextAlign { Left, Center, Right }
