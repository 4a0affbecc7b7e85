namespace Corvel.UI;

using System.Numerics;
using Corvel.Engine;

/// <summary>Keeps its rectangle clear of notches and gesture bars. Its parent fills the screen.</summary>
public sealed class SafeAreaRect : Component
{
    Rect applied;

    protected override void OnWake() => ApplySafeArea();

    /// <summary>Windows change their shape while the game runs.</summary>
    protected override void OnUpdate()
    {
        if (applied != Screen.SafeArea) ApplySafeArea();
    }

    public void ApplySafeArea()
    {
        applied = Screen.SafeArea;
        var rectangle = Owner.GetOrAdd<Rectangle>();
        var whole = new Vector2(Screen.Width, Screen.Height);
        rectangle.AnchorMin = new Vector2(applied.X, applied.Y) / whole;
        rectangle.AnchorMax = new Vector2(applied.XMax, applied.YMax) / whole;
    }
}
