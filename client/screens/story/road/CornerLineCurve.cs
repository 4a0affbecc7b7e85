/*
 * Lays a road of straight stretches through the nodes and rounds the gaps where two stretches
 * would meet. Generate or Resume has to run before sampling: both end in FindCorners, which
 * rebuilds _line and _corners from the nodes in the curve data. Sampling walks the part of _line
 * between the first and the last node asked for. Points are found again in _line by their
 * position, where the first equal one counts.
 */
namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Straight stretches with a round corner where the stretches before and after would meet.</summary>
public sealed class CornerLineCurve(CurveData curveData) : ICurve, ICurveMesh
{
    const int StepsPerCorner = 10;

    /// <summary>
    /// Generate stores these values with the curve data, and Resume replaces them with the stored
    /// ones, so a resumed road keeps the corners it was laid with.
    /// </summary>
    CornerLineProperties _properties = new(ControlPointDist: 2, CornerPointDist: 200, CornerPointOnLineDistTest: 100, CornerPointNewPointIsCloseDistTest: 60);

    /// <summary>The nodes with the corners between them, each corner between its two control points.</summary>
    List<Vector2> _line = [];
    /// <summary>
    /// Tells Sample which points of _line to round off.
    /// </summary>
    List<Vector2> _corners = [];

    public void Generate()
    {
        curveData.CurveProperties = _properties;
        // Without this, a second Generate would add the built-in nodes again.
        curveData.Nodes.Clear();
        curveData.Nodes.AddRange(curveData.BuiltInNodes);
        FindCorners();
    }

    public void Resume()
    {
        _properties = curveData.CurveProperties as CornerLineProperties ?? throw new InvalidOperationException("The road was laid as another kind of curve.");
        FindCorners();
    }

    public int GetPathSegmentsCount() => curveData.PathSegmentsCount;

    public int GetNodesCount() => curveData.Nodes.Count;

    public Vector2[] GetMeshPoints(float meshEvenlySpacedPoints) => Sample(curveData.GetNodesPositions(), meshEvenlySpacedPoints);

    public Vector2[] GetPathSegmentMeshPoints(int pathSegmentId, float meshEvenlySpacedPoints) =>
        Sample(curveData.GetNodesPositionsByPathSegmentId(pathSegmentId), meshEvenlySpacedPoints);

    void FindCorners()
    {
        var nodes = curveData.GetNodesPositions();
        (_line, _corners) = ([.. nodes], []);
        // A corner takes four nodes in a row and goes between the middle two, so fewer than four
        // nodes give none.
        for (var i = 0; i < nodes.Count - 3; i++)
        {
            if (!TryFindCorner(nodes, i, out var corner)) continue;
            _corners.Add(corner);
            _line.Insert(_line.IndexOf(nodes[i + 2]), corner);
        }
        foreach (var corner in _corners)
        {
            var index = _line.IndexOf(corner);
            // Both control points are worked out before either is inserted, because inserting
            // moves the indices. The order becomes before, corner, after.
            var (before, after) = (Utility.ControlPoint(corner, _line[index - 1], _properties.ControlPointDist), Utility.ControlPoint(corner, _line[index + 1], _properties.ControlPointDist));
            _line.Insert(index, before);
            _line.Insert(index + 2, after);
        }
    }

    /// <summary>Lengthens the stretches on both sides of the gap: a corner lies where they meet, unless they hardly bend or a node is there already.</summary>
    bool TryFindCorner(List<Vector2> nodes, int first, out Vector2 corner)
    {
        var (a, b, c, d) = (nodes[first], nodes[first + 1], nodes[first + 2], nodes[first + 3]);
        var reach = _properties.CornerPointDist;
        if (!Utility.FindLineIntersection(a, b + Utility.Normalised(b - a) * reach, d, c + Utility.Normalised(c - d) * reach, out corner))
            return false;
        // A lambda can't capture an out parameter, hence the copy.
        var meeting = corner;
        // Zero if the meeting point lies between a and b, and twice its distance from b if it lies
        // beyond. With a at 0, b at 100 and the meeting at 180 it is 180 + 80 - 100 = 160, which
        // passes the limit of 100.
        var detour = Vector2.Distance(a, meeting) + Vector2.Distance(b, meeting) - Vector2.Distance(a, b);
        return Math.Abs(detour) > _properties.CornerPointOnLineDistTest
            && nodes.TrueForAll(node => Vector2.Distance(node, meeting) >= _properties.CornerPointNewPointIsCloseDistTest);
    }

    Vector2[] Sample(List<Vector2> nodes, float spacing)
    {
        if (nodes.Count == 0) return [];
        var walk = new EvenSpacing(spacing);
        var end = _line.IndexOf(nodes[^1]);
        for (var i = _line.IndexOf(nodes[0]); i < end; i++)
        {
            var (from, to) = (_line[i], _line[i + 1]);
            walk.StartAt(from, dropPoint: false);
            if (_corners.Contains(to))
            {
                // Here from and after are the control points around the corner. The extra i++
                // skips the corner itself, so the next piece starts at after.
                var after = _line[i++ + 2];
                walk.Walk(t => Utility.EvaluateQuadratic(from, to, after, t), StepsPerCorner);
            }
            else walk.Walk(t => Vector2.Lerp(from, to, t), steps: 1);
        }
        return walk.Points;
    }
}
