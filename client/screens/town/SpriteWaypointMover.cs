namespace Corvel.UI;

using System.Numerics;

/// <summary>Sends something small from one point to the next, for ever. The points lie beside it.</summary>
public sealed class SpriteWaypointMover : Component
{
    public enum MotionType
    {
        Linear = 0,
        ReverseLinear = 1,
        Randomized = 2,
        RandomizedAvoidPrevious = 3,
    }

    [Setting] MotionType _motionType = MotionType.Linear;
    [Setting] List<SceneObject> _waypoints = [];

    /// <summary>Ways a second, however long they are.</summary>
    [Setting] float _speed = .5f;

    /// <summary>So close to a point it is there.</summary>
    [Setting] float _waypointMinimumDistance = .5f;

    Vector3 _from, _to;
    float _time;
    int _target, _previous;

    protected override void OnStart() => BeginLeg();

    protected override void OnUpdate()
    {
        _time += Time.Delta * _speed;
        Owner.LocalPosition = Vector3.Lerp(_from, _to, Math.Clamp(_time, 0, 1));
        if (Vector3.Distance(Owner.LocalPosition, _to) >= _waypointMinimumDistance) return;
        ChooseTarget();
        BeginLeg();
    }

    void BeginLeg() => (_from, _to, _time) = (Owner.LocalPosition, _waypoints[_target].LocalPosition, 0);

    void ChooseTarget()
    {
        var count = _waypoints.Count;
        switch (_motionType)
        {
            case MotionType.Linear:
                _target = (_target + 1) % count;
                break;
            case MotionType.ReverseLinear:
                _target = (_target + count - 1) % count;
                break;
            case MotionType.Randomized:
                _target = Random.Shared.Next(count);
                break;
            // With a single point there is no other.
            case MotionType.RandomizedAvoidPrevious when count > 1:
                var next = Random.Shared.Next(count);
                while (next == _previous) next = Random.Shared.Next(count);
                (_previous, _target) = (_target, next);
                break;
        }
    }
}
