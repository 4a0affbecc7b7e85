namespace Corvel.UI;

using System.Numerics;

/// <summary>Keeps its rectangle clear of notches and gesture bars. Its parent fills the screen.</summary>
public sealed class SafeAreaRect : Component
{
    Rect _applied;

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
        var whole = new Vector2(Screen.Width, Screen.Height);
        rectangle.AnchorMin = new Vector2(_applied.X, _applied.Y) / whole;
        rectangle.AnchorMax = new Vector2(_applied.XMax, _applied.YMax) / whole;
    }
}
