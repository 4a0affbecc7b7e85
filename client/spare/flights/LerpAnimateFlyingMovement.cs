namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>Flies in a fixed time, fast at first; it grows on the first half of its way and shrinks on the second.</summary>
public sealed class LerpAnimateFlyingMovement : AnimateFlyingMovement
{
    const float FirstSize = .5f, LastSize = .2f;

    Vector3 _startPosition;
    float _flyDuration, _seekDelay, _scaleUpSize, _startScale;
    float _timeElapsed, _flyingTimerElapsed;

    /// <param name="duration">Seconds on the way, after those of the delay.</param>
    /// <param name="scaleUpSize">Its size in the middle of the way, times that of the start.</param>
    public void Initialize(
        FlyingMovementTarget target, Vector3 startPosition, float duration, float seekDelay, Action? onComplete, float scaleUpSize = 1, float startScale = 1)
    {
        InitializeBase(target, onComplete);
        (_startPosition, _flyDuration, _seekDelay, _scaleUpSize, _startScale) = (startPosition, duration, seekDelay, scaleUpSize, startScale);
        (_timeElapsed, _flyingTimerElapsed) = (0, 0);
        (Owner.WorldPosition, Owner.LocalScale) = (startPosition, new(startScale));
    }

    protected override void OnUpdate()
    {
        if (_flyDuration <= 0) return;
        _timeElapsed += Time.Delta;
        if (_timeElapsed < _seekDelay) return;
        _flyingTimerElapsed += Time.Delta;
        if (Target.GetFlyingMovementTargetPosition() is not { } target)
        {
            Land();
            return;
        }
        Owner.WorldPosition = Vector3.Lerp(_startPosition, target, Ease(_flyingTimerElapsed / _flyDuration));
        var half = _flyDuration / 2;
        Owner.LocalScale = new(_startScale * (_flyingTimerElapsed > half
            ? float.Lerp(_scaleUpSize, LastSize, Ease((_flyingTimerElapsed - half) / half))
            : float.Lerp(FirstSize, _scaleUpSize, Ease(_flyingTimerElapsed / half))));
        if (_flyingTimerElapsed >= _flyDuration) Land();
    }

    void Land()
    {
        _flyDuration = 0;
        MovementComplete();
    }

    static float Ease(float share) => MathF.Sin(Math.Clamp(share, 0, 1) * MathF.PI / 2);
}
