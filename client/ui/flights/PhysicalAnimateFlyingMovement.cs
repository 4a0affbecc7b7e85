/*
 * Moves one flight in fixed steps, first by its random burst and then by a steady pull as well,
 * until it is near enough or its target has gone; both end in MovementComplete.
 */
namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>Bursts away from its reward, and is then drawn to its target ever faster.</summary>
public sealed class PhysicalAnimateFlyingMovement : AnimateFlyingMovement
{
    FlyingMovementConfiguration _config = null!;
    float _timeElapsed, _seekDelay;
    Vector3 _velocity;

    public void Initialize(FlyingMovementTarget target, Vector3 startPosition, float seekDelay, FlyingMovementConfiguration config, Action? onComplete)
    {
        InitializeBase(target, onComplete);
        (_config, _seekDelay, _timeElapsed) = (config, seekDelay, 0);
        _velocity = new(Chance.InCircle() * config.StartUpVelocity, 0);
        Owner.WorldPosition = startPosition;
    }

    protected override void OnFixedUpdate()
    {
        // Nothing moves before the first Initialize.
        if (_config is null) return;
        var way = Target.GetFlyingMovementTargetPosition() - Owner.WorldPosition;
        if (way is not { } left || left.Length() <= _config.TargetReachedToleranceDistance)
        {
            MovementComplete();
            return;
        }

        var step = Time.FixedDelta;
        _timeElapsed += step;
        // Velocity is distance per step, hence the step squared: a force of 50 at steps of 0.02
        // adds 0.02 to it each time.
        if (_timeElapsed >= _seekDelay) _velocity += Vector3.Normalize(left) * (_config.AttractForce * step * step);
        _velocity *= 1 - step * _config.Drag;
        Owner.WorldPosition += _velocity;
    }
}
