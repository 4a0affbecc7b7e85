namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>A point of the road, and which of the map's separate roads it lies on.</summary>
public readonly record struct CurveNode(Vector2 Position, int PathSegmentId);

/// <summary>The nodes that a map has, and the points of the line that was laid through them.</summary>
public sealed class CurveData(IEnumerable<CurveNode> builtInNodes, IEnumerable<Vector2> hiddenNodes, int pathSegmentsCount)
{
    public IReadOnlyList<CurveNode> BuiltInNodes { get; } = [.. builtInNodes];

    public IReadOnlyList<Vector2> HiddenBuiltInNodes { get; } = [.. hiddenNodes];

    public List<CurveNode> Nodes { get; } = [];

    public int PathSegmentsCount { get; } = pathSegmentsCount;

    public CurveProperties? CurveProperties { get; set; }

    public void AddNode(Vector2 position, int pathSegmentId) => Nodes.Add(new(position, pathSegmentId));

    public List<Vector2> GetNodesPositions() => Nodes.ConvertAll(node => node.Position);

    public List<Vector2> GetNodesPositionsByPathSegmentId(int pathSegmentId) =>
        [.. Nodes.Where(node => node.PathSegmentId == pathSegmentId).Select(node => node.Position)];
}

/// <summary>What a kind of curve was laid with.</summary>
public record CurveProperties;

public sealed record BezierProperties(bool AutoSetControlPoints) : CurveProperties;

public sealed record CornerLineProperties(
    float ControlPointDist, float CornerPointDist, float CornerPointOnLineDistTest, float CornerPointNewPointIsCloseDistTest) : CurveProperties;
