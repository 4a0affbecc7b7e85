namespace Corvel.Tutorial;

/// <summary>Lets a hand show what to touch, until it is hidden.</summary>
public class ShowTooltip : PointingStep
{
    protected override void Point(SceneObject made, TutorialTarget target)
    {
        made.GetOrAdd<FollowTransformController>().TargetTransform = target;
        if (Param3.Length == 0 || made.InChildren<Animator>() is not { } animator) return;
        animator.Play(Param3);
        animator.Owner.GetOrAdd<ContinueAnimationOnEnable>().AnimationName = Param3;
    }
}
