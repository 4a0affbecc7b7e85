namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Straight from node to node.</summary>
public sealed class LineCurve(CurveData curveData) : ICurve, ICurveMesh
{
    public void Generate()
    {
        curveData.Nodes.Clear();
        curveData.Nodes.AddRange(curveData.BuiltInNodes);
    }

    public void Resume()
    {
    }

    public int GetPathSegmentsCount() => curveData.PathSegmentsCount;

    public int GetNodesCount() => curveData.Nodes.Count;

    public Vector2[] GetMeshPoints(float meshEvenlySpacedPoints) => Sample(curveData.GetNodesPositions(), meshEvenlySpacedPoints);

    public Vector2[] GetPathSegmentMeshPoints(int pathSegmentId, float meshEvenlySpacedPoints) =>
        Sample(curveData.GetNodesPositionsByPathSegmentId(pathSegmentId), meshEvenlySpacedPoints);

    static Vector2[] Sample(List<Vector2> line, float spacing)
    {
        if (line.Count == 0) return [];
        var walk = new EvenSpacing(spacing);
        walk.StartAt(line[0], dropPoint: true);
        for (var i = 0; i < line.Count - 1; i++)
        {
            var (from, to) = (line[i], line[i + 1]);
            walk.Walk(t => Vector2.Lerp(from, to, t), steps: 1);
        }
        return walk.Points;
    }
}
