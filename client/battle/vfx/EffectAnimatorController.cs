namespace Corvel.Battle.Effects;

/// <summary>An effect that is drawn as an animation and not as particles.</summary>
public sealed class EffectAnimatorController : Component
{
    [Setting] Animator? _animator;

    /// <summary>Called once when the animation is over; those who listened are forgotten then.</summary>
    public event Action? AnimationEnd;

    public void Init(AnimatorController? controller)
    {
        if (_animator is not null)
        {
            _animator.Enabled = true;
            _animator.Controller = controller;
        }
        if (Owner.Parent is { } parent) Owner.WorldPosition = parent.WorldPosition;
    }

    /// <summary>Called by the clip.</summary>
    public void AnimationEndEvent()
    {
        var end = AnimationEnd;
        AnimationEnd = null;
        end?.Invoke();
    }

    protected override void OnWake() => _animator ??= Get<Animator>();
}
