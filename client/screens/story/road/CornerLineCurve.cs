namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Straight stretches with a round corner where the stretches before and after would meet.</summary>
public sealed class CornerLineCurve(CurveData curveData) : ICurve, ICurveMesh
{
    const int StepsPerCorner = 10;

    CornerLineProperties properties = new(ControlPointDist: 2, CornerPointDist: 200, CornerPointOnLineDistTest: 100, CornerPointNewPointIsCloseDistTest: 60);

    /// <summary>The nodes with the corners between them, each corner between its two control points.</summary>
    List<Vector2> line = [];
    List<Vector2> corners = [];

    public void Generate()
    {
        curveData.CurveProperties = properties;
        curveData.Nodes.Clear();
        curveData.Nodes.AddRange(curveData.BuiltInNodes);
        FindCorners();
    }

    public void Resume()
    {
        properties = curveData.CurveProperties as CornerLineProperties ?? throw new InvalidOperationException("The road was laid as another kind of curve.");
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
        (line, corners) = ([.. nodes], []);
        for (var i = 0; i < nodes.Count - 3; i++)
        {
            if (!TryFindCorner(nodes, i, out var corner)) continue;
            corners.Add(corner);
            line.Insert(line.IndexOf(nodes[i + 2]), corner);
        }
        foreach (var corner in corners)
        {
            var index = line.IndexOf(corner);
            var (before, after) = (Utility.ControlPoint(corner, line[index - 1], properties.ControlPointDist), Utility.ControlPoint(corner, line[index + 1], properties.ControlPointDist));
            line.Insert(index, before);
            line.Insert(index + 2, after);
        }
    }

    /// <summary>Lengthens the stretches on both sides of the gap: a corner lies where they meet, unless they hardly bend or a node is there already.</summary>
    bool TryFindCorner(List<Vector2> nodes, int first, out Vector2 corner)
    {
        var (a, b, c, d) = (nodes[first], nodes[first + 1], nodes[first + 2], nodes[first + 3]);
        var reach = properties.CornerPointDist;
        if (!Utility.FindLineIntersection(a, b + Utility.Normalised(b - a) * reach, d, c + Utility.Normalised(c - d) * reach, out corner)) return false;
        var meeting = corner;
        var detour = Vector2.Distance(a, meeting) + Vector2.Distance(b, meeting) - Vector2.Distance(a, b);
        return Math.Abs(detour) > properties.CornerPointOnLineDistTest
            && nodes.TrueForAll(node => Vector2.Distance(node, meeting) >= properties.CornerPointNewPointIsCloseDistTest);
    }

    Vector2[] Sample(List<Vector2> nodes, float spacing)
    {
        if (nodes.Count == 0) return [];
        var walk = new EvenSpacing(spacing);
        var end = line.IndexOf(nodes[^1]);
        for (var i = line.IndexOf(nodes[0]); i < end; i++)
        {
            var (from, to) = (line[i], line[i + 1]);
            walk.StartAt(from, dropPoint: false);
            if (corners.Contains(to))
            {
                var after = line[i++ + 2];
                walk.Walk(t => Utility.EvaluateQuadratic(from, to, after, t), StepsPerCorner);
            }
            else walk.Walk(t => Vector2.Lerp(from, to, t), steps: 1);
        }
        return walk.Points;
    }
}
