namespace Corvel.Engine;

/// <summary>The screen as the game sees it: 1080 units wide in every window, 0,0 at the lower left.</summary>
public static class Screen
{
    public const float Width = 1080;

    /// <summary>Units of the screen for one unit of the world, as long as no camera says otherwise.</summary>
    public const float UnitsPerWorldUnit = 100;

    /// <summary>The shape that the picture keeps: never wider than 9:16, never taller than 6:13.</summary>
    public const float LeastHeight = Width * 16 / 9, GreatestHeight = Width * 13 / 6;

    public static float Height => Stage.Current.Height;

    /// <summary>How fine the display is, counted in pixels of the window; 0 where it does not tell.</summary>
    public static float DotsPerInch => Stage.Current.DotsPerInch;

    /// <summary>What no notch or bar covers.</summary>
    public static Rect SafeArea => Stage.Current.SafeArea;
}
