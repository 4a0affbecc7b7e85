/*
 * Covers the drawn road on the story map, from the curves that turn nodes into evenly spaced
 * points to the strip of triangles built on them and the light that shows progress along it. It
 * also covers the reader that takes nodes from scene objects, and the drifting clouds. A curve
 * must be generated before its points are asked for. Places are written as short strings by Read
 * and Write, so that expected and actual points compare as text.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Engine;
using System.Numerics;

public sealed class RoadTests : IDisposable
{
    /// <summary>
    /// Scene objects need a world, and xUnit makes a new instance of the class for each test, so no
    /// test sees another's objects.
    /// </summary>
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Distance is measured along the road, across nodes. With nodes 0,0 3,0 3,12 the first step of
    /// 5 uses 3 on the first stretch and 2 on the second, giving 3,2. A rest shorter than a step
    /// gets no point: 12 units end at 10. The corner line leaves out its starting point.
    /// </summary>
    [Theory]
    [InlineData(CurveType.Line, "0,0 12,0", "0,0 5,0 10,0")]
    [InlineData(CurveType.Line, "0,0 3,0 6,0", "0,0 5,0")]
    [InlineData(CurveType.Line, "0,0 3,0 3,12", "0,0 3,2 3,7 3,12")]
    [InlineData(CurveType.CornerLine, "0,0 12,0", "5,0 10,0")]
    [InlineData(CurveType.Bezier, "0,0 12,0", "0,0 5,0 10,0")]
    public void PointsLieAtEvenDistances(CurveType type, string nodes, string expected)
    {
        var data = new CurveData(Read(nodes).Select(place => new CurveNode(place, 0)), [], 1);
        ICurve curve = type switch { CurveType.Line => new LineCurve(data), CurveType.Bezier => new BezierCurve(data), _ => new CornerLineCurve(data) };
        curve.Generate();
        Assert.Equal(expected, Write(((ICurveMesh)curve).GetMeshPoints(5)));
    }

    [Fact]
    public void ASmoothRoadRunsThroughEveryNode()
    {
        Vector2[] nodes = [new(0, 0), new(90, 40), new(10, 120), new(100, 200)];
        var curve = new BezierCurve(new(nodes.Select(place => new CurveNode(place, 0)), [], 1));
        curve.Generate();
        var points = curve.GetMeshPoints(1);
        // Points lie one unit apart, so a curve that runs through a node has a point less than one
        // unit from it.
        Assert.All(nodes, node => Assert.True(points.Min(point => Vector2.Distance(point, node)) < 1));
    }

    [Fact]
    public void StraightStretchesMeetInARoundCorner()
    {
        Vector2[] nodes = [new(0, 0), new(100, 0), new(250, 150), new(250, 300)];
        var curve = new CornerLineCurve(new(nodes.Select(place => new CurveNode(place, 0)), [], 1));
        curve.Generate();
        var points = curve.GetMeshPoints(5);
        // The first and last stretches, prolonged, would meet at 250,0. The road must keep 25
        // units away from there but pass near 231,19, which is about 27 units from it; the direct
        // line between the middle nodes is far from both.
        Assert.DoesNotContain(points, point => Vector2.Distance(point, new(250, 0)) < 25);
        Assert.Contains(points, point => Vector2.Distance(point, new(231, 19)) < 5);
    }

    [Fact]
    public void TheLastChildIsTheFirstMissionAndAnHHidesANode()
    {
        var reader = MakeMap("1_3:30,0", "0_2_ H :20,0", "0_1:10,0").Get<TransformNodesReader>()!;
        // Nodes come out in the reverse order of the children, and the one marked H is left to
        // GetHiddenNodes.
        Assert.Equal("10,0 30,0", Write(reader.GetNodes()));
        Assert.Equal("20,0", Write(reader.GetHiddenNodes()));
        Assert.Equal(2, reader.GetPathSegmentsCount());
    }

    [Fact]
    public void ACloudThatHasLeftTheMapComesInAgain()
    {
        using var screen = new TestScreen();
        var cloud = screen.Show("""<Object name="Cloud" position="-10 5" size="4 2"><StoryMapObjectMover velocity="2" maxX="10" secondsUnderWay="5" /></Object>""").Get<Rectangle>()!;
        // Five seconds under way at speed 2 carry the cloud from -10 to 0, and four more to 8.
        // Another two would take it to 12, past maxX, so it is back at -10.
        screen.Step(1, frames: 4);
        Assert.Equal(new(8, 5), cloud.AnchoredPosition);
        screen.Step(1, frames: 2);
        Assert.Equal(new(-10, 5), cloud.AnchoredPosition);
    }

    [Fact]
    public void TheRoadIsAStripAlongItsPoints()
    {
        var data = new CurveData([new(new(0, 0), 0), new(new(10, 0), 0)], [], 1);
        var curve = new LineCurve(data);
        curve.Generate();
        var picture = SceneObject.Create("Road").Add<MeshImage>();
        new MeshBuilder(curve, picture).Generate(new Material("Flash"), 10, 10, 5, 0);
        // The points 0, 5 and 10 each give two corners, 5 to either side of the road. The second
        // texture coordinate grows from 0 to 1 along its length, and each stretch is filled by two
        // triangles.
        Assert.Equal("0,-5 0,5 5,-5 5,5 10,-5 10,5", Write(picture.Mesh!.Vertices.Select(corner => new Vector2(corner.Position.X, corner.Position.Y))));
        Assert.Equal("0,0 1,0 0,0.5 1,0.5 0,1 1,1", Write(picture.Mesh.Vertices.Select(corner => corner.Uv)));
        Assert.Equal([0, 1, 2, 1, 3, 2, 2, 3, 4, 3, 5, 4], picture.Mesh.Triangles);
    }

    /// <summary>Two roads of 100 units; the light does not have to cross the gap between them.</summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 0)]
    [InlineData(2, .475, 100)]
    [InlineData(4, .975, 500)]
    public void TheLightReachesAsFarAsTheMission(int mission, float expected, float place)
    {
        // Missions 1 and 2 lie on the road from 0 to 100, missions 3 and 4 on the one from 400 to
        // 500. Mission 2 therefore ends just under half of the light at 100, and mission 4 just
        // under the whole at 500.
        var nodes = MakeMap("1_4:500,0", "1_3:400,0", "0_2:100,0", "0_1:0,0");
        var road = SceneObject.Create("Road");
        var path = road.Add<MeshPathBuilder>();
        (path.Nodes, path.Material) = (nodes, new("Flash"));
        var light = road.Add<MeshProgressBar>();
        light.SetProgressTo(mission);
        Assert.Equal(expected, light.GetPathProgressShader(), .001f);
        Assert.Equal(place, light.FindEndOfLight().X, 10f);
        // There are four nodes, so a fifth mission is out of range.
        Assert.Throws<ArgumentOutOfRangeException>(() => light.SetProgressTo(5));
    }

    static SceneObject MakeMap(params string[] nodes)
    {
        var map = SceneObject.Create("Nodes");
        map.Add<TransformNodesReader>();
        // The part before the colon becomes the object's name, which the reader interprets; the
        // part after it is the place.
        foreach (var node in nodes) SceneObject.Create(node.Split(':')[0], map).LocalPosition = new(Read(node.Split(':')[1])[0], 0);
        return map;
    }

    static Vector2[] Read(string places) => [.. places.Split(' ').Select(place => place.Split(',')).Select(parts => new Vector2(float.Parse(parts[0]), float.Parse(parts[1])))];

    /// <summary>
    /// Adding 0 turns a negative zero into a plain one; otherwise "-0" would appear in the text and
    /// the comparison would fail.
    /// </summary>
    static string Write(IEnumerable<Vector2> places) => string.Join(' ', places.Select(place => FormattableString.Invariant($"{MathF.Round(place.X, 2) + 0f},{MathF.Round(place.Y, 2) + 0f}")));
}
