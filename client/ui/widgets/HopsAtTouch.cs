namespace Corvel.UI;

using System.Numerics;

/// <summary>Somebody or something that hops when it is touched, to say that it is there.</summary>
public sealed class HopsAtTouch : Component, IPointerClick
{
    static readonly (float Width, float Height, float Seconds)[] Course = [(1.08f, .9f, .08f), (.95f, 1.1f, .12f), (1, 1, .16f)];

    SceneObject? _hopping;

    /// <summary>The name of whoever hops; none: this object itself.</summary>
    [Setting] string _who = "";

    void IPointerClick.OnPointerClick(PointerEvent touch)
    {
        if (_hopping is not null || (_who.Length > 0 ? World.FindObject(_who) : Owner) is not { } who) return;
        _hopping = who;
        var (rest, way) = (who.LocalScale, new TweenSequence { Target = who });
        foreach (var (width, height, seconds) in Course) way.Append(who.ScaleTo(rest * new Vector3(width, height, 1), seconds));
        way.OnComplete = () => _hopping = null;
    }
}
