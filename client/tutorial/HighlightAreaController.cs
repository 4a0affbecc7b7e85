namespace Corvel.Tutorial;

/// <summary>Darkens the screen except for a window at what the tutorial speaks of.</summary>
public sealed class HighlightAreaController : Component
{
    /// <summary>Around the target: a little air, and the frame of the window.</summary>
    const float Room = 84;

    /// <summary>The hole in the dark.</summary>
    [Setting] Rectangle _cutout = null!;

    public TutorialTarget? Target { get; set; }

    protected override void OnLateUpdate()
    {
        if (Target is not { IsSeen: true } || Owner.InParents<Canvas>() is not { } canvas) return;
        _cutout.Owner.WorldPosition = canvas.ToWorld(Target.ScreenPoint);
        _cutout.Size = Target.ScreenSize + new System.Numerics.Vector2(2 * Room);
    }
}
