namespace Corvel.Tutorial;

/// <summary>Stays at what the tutorial points at, wherever that goes and whatever shape the window takes.</summary>
public sealed class FollowTarget : Component
{
    public TutorialTarget? Target
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    }

    protected override void OnLateUpdate() => Follow();

    /// <summary>While it is not on the screen, nothing is pointed at.</summary>
    void Follow()
    {
        if (Target is null || Owner.InParents<Canvas>() is not { } canvas) return;
        Owner.GetOrAdd<CanvasGroup>().Alpha = Target.IsSeen ? 1 : 0;
        if (Target.IsSeen) Owner.WorldPosition = canvas.ToWorld(Target.ScreenPoint);
    }
}
