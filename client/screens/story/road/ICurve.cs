namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Turns the nodes of a chapter into the middle line of its road.</summary>
public interface ICurve
{
    /// <summary>Lays the line through the nodes.</summary>
    void Generate();

    /// <summary>Goes on with a line that was laid before.</summary>
    void Resume();
}

/// <summary>What a road is built from.</summary>
public interface ICurveMesh
{
    /// <summary>A chapter may have several roads with nothing between them.</summary>
    int GetPathSegmentsCount();

    int GetNodesCount();

    /// <summary>Points at the same distance from each other along the whole line.</summary>
    Vector2[] GetMeshPoints(float meshEvenlySpacedPoints);

    Vector2[] GetPathSegmentMeshPoints(int pathSegmentId, float meshEvenlySpacedPoints);
}

public enum CurveType
{
    None = 0,
    Bezier = 1,
    Line = 2,
    CornerLine = 3,
}
