namespace Corvel.ChapterMap;

using System.Collections;
using System.Numerics;

/// <summary>Lights the road up to the mission that the player has reached. Mission 1 is the first node; 0 is nothing.</summary>
public sealed class MeshProgressBar : Component
{
    const string PathProgress = "_PathProgress";

    /// <summary>Points further apart lie on separate roads.</summary>
    const float LENGTH_POINTS_DIST = 6;

    const float PATH_ANIM_DURATION = 3;

    MeshPathBuilder? _pathBuilder;
    Material? _meshMaterial;
    Routine? _walk;

    /// <exception cref="ArgumentOutOfRangeException">The map has no such mission.</exception>
    public void SetProgressTo(int missionIdx)
    {
        var points = Prepare();
        var count = _pathBuilder!.NodesReader!.GetNodes().Count;
        if (missionIdx < 0 || missionIdx > count)
            throw new ArgumentOutOfRangeException(nameof(missionIdx), $"Parameter 'missionIdx' is out of range of <0,{count}>");
        SetPathProgressShader(CalculateShaderValue(points, missionIdx - 1));
    }

    /// <summary>Lets the light walk along the road. It walks once, however often it is asked to.</summary>
    public void AnimateProgress(float startValue, float targetValue)
    {
        if (_walk is { IsRunning: true }) _walk.Owner.Destroy();
        _walk = Coroutiner.StartCoroutine(SetProgressTo(startValue, targetValue));
    }

    IEnumerator SetProgressTo(float startValue, float targetValue)
    {
        for (var time = 0f; time < PATH_ANIM_DURATION; time += Time.Delta)
        {
            SetPathProgressShader(startValue + time / PATH_ANIM_DURATION * (targetValue - startValue));
            yield return null;
            if (!IsAlive) yield break;
        }
        SetPathProgressShader(targetValue);
    }

    /// <param name="allowAnimation">False when the light has come that far already.</param>
    public void GetProgressValues(int missionIdx, out float previousValue, out float targetValue, out bool allowAnimation)
    {
        var points = Prepare();
        (previousValue, targetValue) = (CalculateShaderValue(points, missionIdx - 2), CalculateShaderValue(points, missionIdx - 1));
        allowAnimation = Math.Abs(GetPathProgressShader() - targetValue) > .001f;
    }

    /// <summary>The part of the road that lies before a node; of the first node, too, when the road begins before it.</summary>
    public float CalculateShaderValue(IReadOnlyList<Vector2> evenlySpacedPoints, int nodeIdx)
    {
        if (nodeIdx < 0) return 0;
        var node = _pathBuilder!.NodesReader!.GetNodes()[nodeIdx];
        var closest = 0;
        for (var i = 1; i < evenlySpacedPoints.Count; i++)
            if (Vector2.DistanceSquared(evenlySpacedPoints[i], node) <= Vector2.DistanceSquared(evenlySpacedPoints[closest], node))
                closest = i;
        var total = LengthUntil(evenlySpacedPoints, evenlySpacedPoints.Count - 1);
        return total > 0 ? LengthUntil(evenlySpacedPoints, closest - 1) / total : 0;
    }

    /// <summary>Where the road stops being lit, in the units of the map.</summary>
    public Vector2 FindEndOfLight()
    {
        var points = Prepare();
        var left = GetPathProgressShader() * LengthUntil(points, points.Count - 1);
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var step = Vector2.Distance(points[i], points[i + 1]);
            if (step >= LENGTH_POINTS_DIST) continue;
            if (step > left) return Vector2.Lerp(points[i], points[i + 1], left / step);
            left -= step;
        }
        return points[^1];
    }

    public void SetPathProgressShader(float value) => OwnMaterial().SetFloat(PathProgress, value);

    public float GetPathProgressShader() => OwnMaterial().GetFloat(PathProgress);

    List<Vector2> Prepare()
    {
        _pathBuilder ??= Get<MeshPathBuilder>() ?? throw new InvalidOperationException("_pathBuilder reference is missing");
        _pathBuilder.Resume(curveInit: false);
        return _pathBuilder.MeshBuilder!.GetOnlyValidPathSegmentsMeshPoints();
    }

    static float LengthUntil(IReadOnlyList<Vector2> points, int last)
    {
        var length = 0f;
        for (var i = 0; i < last; i++)
            if (Vector2.Distance(points[i], points[i + 1]) is var step and < LENGTH_POINTS_DIST) length += step;
        return length;
    }

    /// <summary>Other maps keep the light that they have.</summary>
    Material OwnMaterial()
    {
        var image = Owner.Get<MeshImage>() ?? throw new InvalidOperationException("_meshRenderer reference is missing");
        _meshMaterial ??= image.Material!.Copy();
        image.Material = _meshMaterial;
        return _meshMaterial;
    }
}
