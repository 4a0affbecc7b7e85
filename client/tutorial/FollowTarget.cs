namespace Corvel.Tutorial;

/// <summary>Stays at what the tutorial points at, wherever that goes and whatever shape the window takes.</summary>
public sealed class FollowTarget : Component
{
    public TutorialTarget? Target { get; set; }

    /// <summary>Away from the screen nothing is pointed at.</summary>
    protected override void OnLateUpdate()
    {
        if (Target is null || Owner.InParents<Canvas>() is not { } canvas) return;
        var group = Owner.GetOrAdd<CanvasGroup>();
        group.Alpha = Target.IsSeen ? 1 : 0;
        if (Target.IsSeen) Owner.WorldPosition = canvas.ToWorld(Target.ScreenPoint);
    }
}
