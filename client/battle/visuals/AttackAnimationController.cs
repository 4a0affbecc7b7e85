namespace Corvel.Common;

/// <summary>Switches an attack's effect off when its last particle is gone.</summary>
public sealed class AttackAnimationController : Component
{
    /// <summary>In seconds; without one it follows from the particles.</summary>
    [Setting] float _deactivationTime;
    float _currentDeactivationTime;

    protected override void OnWake()
    {
        if (_deactivationTime > 0) return;
        foreach (var effect in Owner.AllInChildren<ParticleSystem>()) _deactivationTime = Math.Max(_deactivationTime, effect.Lifetime.Y);
        _deactivationTime += 1;
    }

    protected override void OnEnabled() => _currentDeactivationTime = _deactivationTime;

    protected override void OnUpdate()
    {
        if (_currentDeactivationTime > 0) _currentDeactivationTime -= Time.Delta;
        if (_currentDeactivationTime <= 0) Owner.SetActive(false);
    }
}
