namespace Corvel.Common.Effects;

/// <summary>A purse: its number waits until the first of what flies to it has landed.</summary>
public sealed class HudFlyingMovementTarget : FlyingMovementTarget
{
    public AnimatedTextFieldBinding? AnimatedText { get; set; }

    public override void TargetedBy(AnimateFlyingMovement seeker)
    {
        base.TargetedBy(seeker);
        AnimatedText?.PauseAnimate();
    }

    public override void ReachedBy(AnimateFlyingMovement seeker)
    {
        base.ReachedBy(seeker);
        AnimatedText?.ContinueAnimate();
    }
}
