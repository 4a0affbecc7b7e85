namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>Lets something sway about its place, as clouds do.</summary>
public sealed class AnimateFogClouds : Component
{
    [Setting] float _frequency = 1;
    [Setting] float _amplitude = .2f;

    /// <summary>Not in step with others of its kind.</summary>
    [Setting] bool _randomized;

    /// <summary>In seconds.</summary>
    [Setting] float _timeOffset;
    [Setting] bool _animateX = true;
    [Setting] bool _animateY = true;
    [Setting] bool _animateZ;

    Vector3 _place;

    protected override void OnStart() => _place = Owner.LocalPosition;

    protected override void OnUpdate()
    {
        var angle = ((float)Time.Now + _timeOffset) * _frequency + (_randomized ? GetHashCode() % 1000 : 0);
        var way = MathF.Sin(angle) * _amplitude;
        Owner.LocalPosition = _place + new Vector3(_animateX ? way : 0, _animateY ? way : 0, _animateZ ? way : 0);
    }
}
