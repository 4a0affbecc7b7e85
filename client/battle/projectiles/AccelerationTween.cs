namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>
/// Carries an object along a straight way with several stops. It gathers speed over the whole way: a new target does not
/// slow it down.
/// </summary>
public sealed class AccelerationTween : Component
{
    /// <summary>The part of the full speed by the seconds on the way.</summary>
    [Setting] Curve _speedCurve = new();

    /// <summary>Units of the world in a second.</summary>
    [Setting] float _speedCurveMultiplier = 30;

    Vector3 _from;
    Vector3 _to;
    float _elapsedDistance;
    float _elapsedTime;
    float _currentSpeed;
    Action? _onDone;

    public void Init(Vector3 initialPosition)
    {
        Owner.WorldPosition = _from = initialPosition;
        _elapsedTime = _currentSpeed = _elapsedDistance = 0;
    }

    /// <param name="onDone">Called on arrival; it may set the next target.</param>
    public void SetTarget(Vector3 target, Action onDone)
    {
        (_to, _onDone) = (target, onDone);
        Enabled = true;
    }

    /// <summary>Stays where it is, and tells nobody.</summary>
    public void Stop()
    {
        Enabled = false;
        _onDone = null;
    }

    /// <summary>It rests until it has a target.</summary>
    protected override void OnWake() => Enabled = false;

    protected override void OnUpdate()
    {
        _elapsedTime += Time.Delta;
        _currentSpeed = _speedCurve.At(_elapsedTime) * _speedCurveMultiplier;
        _elapsedDistance += _currentSpeed * Time.Delta;
        // A frame may be long enough for several stops.
        while (Enabled && TryArrive())
        {
        }
    }

    /// <summary>Whoever is told of the arrival may send it on at once.</summary>
    bool TryArrive()
    {
        var way = Vector3.Distance(_from, _to);
        var part = way > 0 ? Math.Clamp(_elapsedDistance / way, 0, 1) : 1;
        Owner.WorldPosition = Vector3.Lerp(_from, _to, part);
        if (part < 1) return false;
        Enabled = false;
        var done = _onDone;
        _onDone = null;
        done?.Invoke();
        return true;
    }
}
