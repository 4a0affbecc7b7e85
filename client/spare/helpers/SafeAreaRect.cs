namespace Corvel.UI;

using System.Numerics;

/// <summary>Keeps its rectangle clear of notches and gesture bars. Its parent fills the screen.</summary>
public sealed class SafeAreaRect : Component
{
    Rect _applied;

    static Vector2 Whole => new(Screen.Width, Screen.Height);

    protected override void OnWake() => ApplySafeArea();

    /// <summary>Windows change their shape while the game runs.</summary>
    protected override void OnUpdate()
    {
        if (_applied != Screen.SafeArea) ApplySafeArea();
    }

    public void ApplySafeArea()
    {
        _applied = Screen.SafeArea;
        var rectangle = Owner.GetOrAdd<Rectangle>();
        rectangle.AnchorMin = new Vector2(_applied.X, _applied.Y) / Whole;
        rectangle.AnchorMax = new Vector2(_applied.XMax, _applied.YMax) / Whole;
    }

    /// <summary>Units of the canvas for each unit of the screen.</summary>
    public Vector2 GetCanvasScale() => Owner.Parent!.InParents<Canvas>()!.Rectangle.Size / Whole;

    /// <summary>What the rectangle leaves free on the canvas, from its lower left corner.</summary>
    public Rect GetSafeAreaInCanvasSpace()
    {
        var (rectangle, canvas) = (this.GetRequired<Rectangle>(), GetCanvasScale() * Whole);
        var (corner, size) = (rectangle.AnchorMin * canvas + rectangle.OffsetMin, rectangle.Size);
        return new(corner.X, corner.Y, size.X, size.Y);
    }
}
