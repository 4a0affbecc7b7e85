namespace Corvel.UI.Adventure;

/// <summary>Keeps the weather where the player looks, and thins it out when that is from far away.</summary>
public sealed class AdventureParticleCameraFollower : Component
{
    [Setting] SceneObject _particles = null!;
    [Setting] Camera _camera = null!;
    [Setting] bool _followX = true;
    [Setting] bool _followY = true;
    [Setting] bool _followZ;

    /// <summary>The size of the picture from which on there is less of it.</summary>
    [Setting] float _fadeStart;

    /// <summary>The size at which nothing is left.</summary>
    [Setting] float _fadeEnd;

    /// <summary>The eye has moved by then.</summary>
    protected override void OnLateUpdate()
    {
        var (eye, place) = (_camera.Owner.WorldPosition, _particles.WorldPosition);
        _particles.WorldPosition = new(_followX ? eye.X : place.X, _followY ? eye.Y : place.Y, _followZ ? eye.Z : place.Z);
        var fade = _fadeStart == _fadeEnd ? 0 : Math.Clamp((_camera.OrthographicSize - _fadeStart) / (_fadeEnd - _fadeStart), 0, 1);
        foreach (var weather in _particles.Children)
            if (weather.Get<ParticleRenderer>() is { } renderer) (renderer.Material ??= new("Flash")).SetFloat("_Alpha", 1 - fade);
    }
}
