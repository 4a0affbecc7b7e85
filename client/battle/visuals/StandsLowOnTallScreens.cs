namespace Corvel.Battle;

/// <summary>Moves its object towards the foot of a screen that is taller than the battle, so that the place above it gets the room.</summary>
public sealed class StandsLowOnTallScreens : Component
{
    float _moved;

    protected override void OnWake() => Place();

    /// <summary>The window can change its shape at any time.</summary>
    protected override void OnUpdate() => Place();

    void Place()
    {
        if (World.Find<WorldBounds>() is not { } battle) return;
        var below = Math.Max(0, battle.Size.X * Screen.Height / Screen.Width - battle.Size.Y) / 2;
        if (below == _moved) return;
        Owner.LocalPosition -= new System.Numerics.Vector3(0, below - _moved, 0);
        _moved = below;
    }
}
