namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>
/// Builds a road: a strip along the sampled line of each path segment, with a half disc at both ends. Along the strip the
/// texture runs from 0 at the start of the first segment to 1 at the end of the last, across it from 0 to 1.
/// </summary>
public sealed class MeshBuilder(ICurveMesh curveMesh, MeshImage target)
{
    readonly List<Vector3> _vertices = [];
    readonly List<Vector2> _uvs = [];
    readonly List<int> _triangles = [];
    /// <summary>The points of each path segment: to find them takes as long as a whole frame.</summary>
    List<Vector2[]> _segments = [];
    float _spacing, _width, _farWidth;
    int _roundSides, _pointsCount, _pointIndex;

    /// <param name="farWidth">The width at the end of the road: less than at its start for one that leads into the distance.</param>
    /// <param name="meshRoundSides">Of each half disc; none without any.</param>
    public void Generate(Material? meshMaterial, float meshWidth, float farWidth, float meshEvenlySpacedPoints, int meshRoundSides)
    {
        if (meshMaterial is null) throw new InvalidOperationException("Material reference is missing!");
        (_width, _farWidth, _spacing, _roundSides) = (meshWidth, farWidth, meshEvenlySpacedPoints, meshRoundSides);
        target.Mesh = CreateRoadMesh();
        target.Material = meshMaterial;
        // What a material needs to paint in proportion: how often its pattern repeats, and the road's measures.
        meshMaterial.SetFloat("_Repeats", MathF.Round(_spacing * curveMesh.GetNodesCount()));
        meshMaterial.SetFloat("_Length", _spacing * _pointsCount);
        meshMaterial.SetFloat("_Width", _width);
        meshMaterial.SetFloat("_FarWidth", farWidth);
    }

    /// <summary>The road as it is drawn, without the gaps between its segments.</summary>
    public List<Vector2> GetOnlyValidPathSegmentsMeshPoints() =>
        [.. _segments.SelectMany(static points => points)];

    public Mesh CreateRoadMesh()
    {
        _vertices.Clear();
        _uvs.Clear();
        _triangles.Clear();
        _pointIndex = 0;
        _segments = Enumerable.Range(0, curveMesh.GetPathSegmentsCount()).Select(id => curveMesh.GetPathSegmentMeshPoints(id, _spacing)).ToList();
        _pointsCount = _segments.Sum(points => points.Length);
        foreach (var points in _segments)
        {
            if (_roundSides > 0) AddCap(points[0], points[0] - points[1], isTop: false);
            GenerateMeshPath(points);
            if (_roundSides > 0) AddCap(points[^1], points[^1] - points[^2], isTop: true);
        }
        return MakeMesh();
    }

    void GenerateMeshPath(Vector2[] points)
    {
        for (var i = 0; i < points.Length; i++)
        {
            var forward = (i < points.Length - 1 ? points[i + 1] - points[i] : Vector2.Zero) + (i > 0 ? points[i] - points[i - 1] : Vector2.Zero);
            forward = Utility.Normalised(forward);
            var along = (float)_pointIndex++ / (_pointsCount - 1);
            var left = new Vector2(-forward.Y, forward.X) * WidthAt(along) / 2;
            var first = _vertices.Count;
            Add(points[i] - left, new(0, along));
            Add(points[i] + left, new(1, along));
            if (i < points.Length - 1)
                _triangles.AddRange([first, first + 1, first + 2, first + 1, first + 3, first + 2]);
        }
    }

    /// <summary>A fan of triangles around the end of the road.</summary>
    void AddCap(Vector2 center, Vector2 outwards, bool isTop)
    {
        var along = (isTop ? _pointIndex - 1f : _pointIndex) / (_pointsCount - 1);
        var (radius, middle, first) = (WidthAt(along) / 2, MathF.Atan2(outwards.Y, outwards.X), _vertices.Count);
        Add(center, new(.5f, along));
        for (var side = 0; side <= _roundSides; side++)
        {
            var angle = MathF.PI * ((float)side / _roundSides - .5f);
            // The rim goes on with the edges of the strip.
            Add(center + radius * new Vector2(MathF.Cos(middle + angle), MathF.Sin(middle + angle)), new(side * 2 < _roundSides ? 0 : 1, along));
            if (side > 0) _triangles.AddRange([first, first + side, first + side + 1]);
        }
    }

    float WidthAt(float along) => _width + (_farWidth - _width) * along;

    void Add(Vector2 position, Vector2 uv)
    {
        _vertices.Add(new(position, 0));
        _uvs.Add(uv);
    }

    Mesh MakeMesh()
    {
        var mesh = new Mesh();
        for (var i = 0; i < _vertices.Count; i++) mesh.Add(new(_vertices[i], Color32.From(Color.White), _uvs[i]));
        for (var i = 0; i < _triangles.Count; i += 3) mesh.AddTriangle(_triangles[i], _triangles[i + 1], _triangles[i + 2]);
        return mesh;
    }
}
