namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>An effect that tells its owner once when it is over, so that it can go back to its pool.</summary>
public class VfxController : BaseVfxController
{
    [Setting] EffectLifetime _effectLifeBehavior;
    [Setting] float _effectLifeTime;
    [Setting] bool _clearParticlesOnInit;
    Action? _effectEnd;
    ParticleSystem[] _particleSystems = [];
    float _effectTimeLeft;

    /// <summary>The seconds that the effect is made for, not those that are left.</summary>
    public float EffectLifeTime => _effectLifeTime;

    protected IReadOnlyList<ParticleSystem> ParticleSystems => _particleSystems;

    /// <summary>Begins anew for another owner; the one before is not called any more.</summary>
    public virtual void Init(Action? onEnd)
    {
        _effectEnd = onEnd;
        Init();
    }

    public virtual void Init()
    {
        _effectTimeLeft = _effectLifeBehavior == EffectLifetime.UntilLongestEffect ? TimeOfLongestEffect() : _effectLifeTime;
        if (!_clearParticlesOnInit) return;
        foreach (var effect in _particleSystems) effect.Clear();
    }

    public virtual void EndAnimation()
    {
        var end = _effectEnd;
        _effectEnd = null;
        end?.Invoke();
    }

    public void Emit(int amount)
    {
        foreach (var effect in _particleSystems) effect.Emit(amount);
    }

    public void UpdateEffectScale(float scale)
    {
        foreach (var renderer in Renderers) renderer.Owner.LocalScale = new Vector3(scale);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _particleSystems = [.. Owner.AllInChildren<ParticleSystem>()];
    }

    protected override void OnUpdate()
    {
        if (_effectLifeBehavior == EffectLifetime.Unlimited || _effectTimeLeft <= 0) return;
        _effectTimeLeft -= Time.Delta;
        if (_effectTimeLeft <= 0) EndAnimation();
    }

    /// <summary>An effect whose particles never end lasts as long as it is set to.</summary>
    float TimeOfLongestEffect()
    {
        var longest = _effectLifeTime;
        foreach (var effect in _particleSystems)
            if (!effect.IsLooping) longest = Math.Max(longest, effect.StartDelay + effect.Duration + effect.Lifetime.Y);
        return longest;
    }
}
