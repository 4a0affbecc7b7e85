namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>
/// A smooth road: every node is an anchor, with two control points on the way to the next one. They are placed so that the road
/// runs through each node without a bend.
/// </summary>
public sealed class BezierCurve(CurveData curveData) : ICurve, ICurveMesh
{
    const int StepsPerUnit = 10;

    readonly List<CurveNode> _nodes = curveData.Nodes;

    public void Generate()
    {
        if (curveData.BuiltInNodes.Count < 2) throw new InvalidOperationException("A road needs two nodes at least.");
        curveData.CurveProperties = new BezierProperties(AutoSetControlPoints: true);
        _nodes.Clear();
        foreach (var (position, segment) in curveData.BuiltInNodes)
        {
            // The way between two roads belongs to the one before it, and is not drawn.
            if (_nodes is [.., var last])
                for (var i = 0; i < 2; i++) curveData.AddNode(default, segment == last.PathSegmentId ? segment : segment - 1);
            curveData.AddNode(position, segment);
        }
        PlaceControlPoints();
    }

    public void Resume()
    {
        if (curveData.CurveProperties is BezierProperties { AutoSetControlPoints: true }) PlaceControlPoints();
    }

    public int GetPathSegmentsCount() => curveData.PathSegmentsCount;

    public int GetNodesCount() => _nodes.Count;

    public Vector2[] GetMeshPoints(float meshEvenlySpacedPoints) => Sample(curveData.GetNodesPositions(), _nodes.Count / 3, meshEvenlySpacedPoints);

    public Vector2[] GetPathSegmentMeshPoints(int pathSegmentId, float meshEvenlySpacedPoints)
    {
        var line = curveData.GetNodesPositionsByPathSegmentId(pathSegmentId);
        var leadsOn = pathSegmentId < curveData.PathSegmentsCount - 1;
        return Sample(line, line.Count / 3 - (leadsOn ? 1 : 0), meshEvenlySpacedPoints);
    }

    static Vector2[] Sample(List<Vector2> line, int pieces, float spacing)
    {
        if (line.Count == 0) return [];
        var walk = new EvenSpacing(spacing);
        walk.StartAt(line[0], dropPoint: true);
        for (var i = 0; i < pieces; i++)
        {
            Vector2 a = line[3 * i], b = line[3 * i + 1], c = line[3 * i + 2], d = line[(3 * i + 3) % line.Count];
            var length = (Vector2.Distance(a, b) + Vector2.Distance(b, c) + Vector2.Distance(c, d)) / 2 + Vector2.Distance(a, d);
            walk.Walk(t => Utility.EvaluateCubic(a, b, c, d, t), Math.Max(1, (int)MathF.Ceiling(length * StepsPerUnit)));
        }
        return walk.Points;
    }

    void PlaceControlPoints()
    {
        for (var anchor = 0; anchor < _nodes.Count; anchor += 3) PlaceAround(anchor);
        Place(1, (_nodes[0].Position + _nodes[2].Position) / 2);
        Place(_nodes.Count - 2, (_nodes[^1].Position + _nodes[^3].Position) / 2);
    }

    /// <summary>Both control points lie on one line through the anchor, half as far off as the next anchors.</summary>
    void PlaceAround(int anchor)
    {
        var position = _nodes[anchor].Position;
        var before = anchor >= 3 ? _nodes[anchor - 3].Position - position : Vector2.Zero;
        var after = anchor + 3 < _nodes.Count ? _nodes[anchor + 3].Position - position : Vector2.Zero;
        var direction = Utility.Normalised(Utility.Normalised(before) - Utility.Normalised(after));
        if (anchor > 0) Place(anchor - 1, position + direction * before.Length() / 2);
        if (anchor + 1 < _nodes.Count) Place(anchor + 1, position - direction * after.Length() / 2);
    }

    void Place(int index, Vector2 position) => _nodes[index] = _nodes[index] with { Position = position };
}
