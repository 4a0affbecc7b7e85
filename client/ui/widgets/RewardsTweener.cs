namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// One of a short row that comes up one after the other, each time it is shown. A touch shows all at once, so that nobody has
/// to wait for what is already theirs.
/// </summary>
public class RewardsTweener : Component
{
    const float DelayBetween = .25f;
    const float Duration = .5f;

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
        if (_coming is { IsActive: true } && Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)) _coming.Complete();
    }

    void PlayParticleEffect()
    {
        ParticleEffect?.Clear();
        ParticleEffect?.Play();
    }
}
