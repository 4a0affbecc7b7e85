namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>A corner of a triangle. Texture coordinates run from 0,0 at the lower left to 1,1.</summary>
public record struct Vertex(Vector3 Position, Color32 Color, Vector2 Uv);

/// <summary>Triangles that share their corners.</summary>
public sealed class Mesh
{
    readonly List<Vertex> vertices = [];
    readonly List<int> triangles = [];
    SKPoint[] points = [], places = [];
    SKColor[] colors = [];
    ushort[] indices = [];
    bool ready;
    Vector2 readyFor;

    public IReadOnlyList<Vertex> Vertices => vertices;

    public IReadOnlyList<int> Triangles => triangles;

    public void Clear()
    {
        vertices.Clear();
        triangles.Clear();
        ready = false;
    }

    public void Add(Vertex vertex)
    {
        vertices.Add(vertex);
        ready = false;
    }

    public void AddTriangle(int a, int b, int c)
    {
        triangles.AddRange([a, b, c]);
        ready = false;
    }

    /// <summary>An upright rectangle with its piece of the texture.</summary>
    public void AddQuad(Rect area, Rect uv, Color32 color)
    {
        var first = vertices.Count;
        Add(new(new(area.X, area.Y, 0), color, uv.Min));
        Add(new(new(area.X, area.YMax, 0), color, new(uv.X, uv.YMax)));
        Add(new(new(area.XMax, area.YMax, 0), color, uv.Max));
        Add(new(new(area.XMax, area.Y, 0), color, new(uv.XMax, uv.Y)));
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    /// <summary>Three vertices for each triangle, none shared.</summary>
    public void GetTriangleStream(List<Vertex> stream)
    {
        stream.Clear();
        foreach (var index in triangles) stream.Add(vertices[index]);
    }

    public void SetTriangleStream(IReadOnlyList<Vertex> stream)
    {
        Clear();
        for (var i = 0; i < stream.Count; i++)
        {
            vertices.Add(stream[i]);
            triangles.Add(i);
        }
    }

    internal void Draw(SKCanvas canvas, SKPaint paint, Vector2 texture)
    {
        if (triangles.Count == 0) return;
        if (!ready || readyFor != texture) Prepare(texture);
        canvas.DrawVertices(SKVertexMode.Triangles, points, places, colors, SKBlendMode.Modulate, indices, paint);
    }

    void Prepare(Vector2 texture)
    {
        if (vertices.Count > ushort.MaxValue)
            throw new InvalidOperationException($"A mesh of {vertices.Count} corners is too large; {ushort.MaxValue} are the most.");
        if (points.Length != vertices.Count)
            (points, places, colors) = (new SKPoint[vertices.Count], new SKPoint[vertices.Count], new SKColor[vertices.Count]);
        if (indices.Length != triangles.Count) indices = new ushort[triangles.Count];
        for (var i = 0; i < points.Length; i++)
        {
            var vertex = vertices[i];
            points[i] = new(vertex.Position.X, -vertex.Position.Y);
            places[i] = new(vertex.Uv.X * texture.X, (1 - vertex.Uv.Y) * texture.Y);
            colors[i] = new(vertex.Color.R, vertex.Color.G, vertex.Color.B, vertex.Color.A);
        }
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)triangles[i];
        (ready, readyFor) = (true, texture);
    }
}
