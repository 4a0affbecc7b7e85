namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// One of a short row that comes up one after the other, each time it is shown. A touch shows all at once, so that nobody has
/// to wait for what is already theirs; a long row is there at once. The row above must place it by its <see cref="LayoutElement"/>,
/// since it has no size at first.
/// </summary>
public class RewardsTweener : Component
{
    const float DelayBetween = .25f;
    const float Duration = .5f;
    const int LongestRow = 5;

    Tween? _coming;

    /// <summary>Seconds before the first one.</summary>
    public float FirstDelay { get; set; } = 1;

    /// <summary>Sparks when it is there.</summary>
    public ParticleSystem? ParticleEffect { get; set; }

    public void PlaySequence()
    {
        _coming?.Kill();
        Owner.LocalScale = Vector3.Zero;
        _coming = Owner.ScaleTo(Vector3.One, Duration);
        _coming.Delay = FirstDelay + DelayBetween * Owner.SiblingIndex;
        _coming.Ease = Ease.OutBack;
        _coming.OnComplete = PlayParticleEffect;
    }

    protected override void OnEnabled() => PlaySequence();

    protected override void OnDisabled() => _coming?.Kill();

    protected override void OnUpdate()
    {
        if (_coming is { IsActive: true } && (IsInLongRow || Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)))
            _coming.Complete();
    }

    bool IsInLongRow => Owner.Parent?.Children.Count(other => other.ActiveSelf) > LongestRow;

    void PlayParticleEffect()
    {
        ParticleEffect?.Clear();
        ParticleEffect?.Play();
    }
}
