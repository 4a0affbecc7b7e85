namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Stands where the light on the road ends, and walks along with it. What is far away is smaller.</summary>
public sealed class TeamOnTheRoad : Component
{
    const float BobbingHeight = 7, BobbingSeconds = 1.8f;

    [Setting] MeshProgressBar _road = null!;

    /// <summary>From the middle of a mission to the tip of the marker that stands on it.</summary>
    [Setting] float _above = 100;

    /// <summary>Its size at the foot of the map, and what is left of it at the height of the last mission.</summary>
    [Setting] float _farScale = .7f;
    [Setting] float _farAway = 1250;

    Vector2 _place;
    float _light = -1;

    /// <summary>After whatever moves the light.</summary>
    protected override void OnLateUpdate()
    {
        // Nobody lays a road but the screen, once its places are known.
        if (_road.Get<MeshPathBuilder>() is not { CurveData: not null }) return;
        if (_road.GetPathProgressShader() is var light && light != _light)
            (_light, _place) = (light, _road.FindEndOfLight());
        var scale = float.Lerp(1, _farScale, Math.Clamp(_place.Y / _farAway, 0, 1));
        var bobbing = BobbingHeight * (float)Math.Sin(Time.Now / BobbingSeconds * Math.Tau);
        this.GetRequired<Rectangle>().AnchoredPosition = _place + new Vector2(0, (_above + bobbing) * scale);
        Owner.LocalScale = new(scale, scale, 1);
    }
}
