/*
 * Checks the triangles made by GradientGraphic and FillerGraphic, and where the filler takes
 * touches. The graphics sit on a place of 100 by 100 around its own middle, so its corners lie at
 * 50 and -50. Paint draws a frame and returns the mesh that MeshNote caught on the way, and the
 * tests count its corners and triangles or look up a corner by position. The world needs the stage
 * as its picture before anything can be painted.
 */
namespace Corvel.Client.Tests.UI.Widgets;

using System.Numerics;

/// <summary>Graphics that make their own triangles.</summary>
public sealed class GraphicTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);

    readonly World world = new();
    readonly Stage stage = new();
    readonly SceneObject place;

    public GraphicTests()
    {
        world.Picture = stage;
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        place = SceneObject.Create("Place", canvas);
        place.Add<Rectangle>().Size = new(100);
    }

    public void Dispose()
    {
        stage.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// Each line across the place has two corners and each band between two lines two triangles.
    /// Stops at 0, .5 and 1 give 3 lines and 2 bands, so 6 and 4. Stops at .2, .2 and .8 give 4
    /// lines with both ends, so 8 and 6: the double stop adds no line.
    /// </summary>
    [Theory]
    [InlineData(GradientGraphic.GradientDirection.Horizontal, 0, .5f, 1, 6, 4, "blue")]
    [InlineData(GradientGraphic.GradientDirection.Vertical, 0, .5f, 1, 6, 4, "red")]
    [InlineData(GradientGraphic.GradientDirection.Vertical, .2f, .2f, .8f, 8, 6, "red")]
    public void ColoursFollowEachOtherAcrossOrDown(
        GradientGraphic.GradientDirection direction, float first, float second, float third, int corners, int triangles, string topRight)
    {
        var colors = place.Add<GradientGraphic>();
        (colors.Direction, colors.Gradient) = (direction, new(new(first, Red), new(second, Color.White), new(third, Blue)));
        var mesh = Paint();
        Assert.Equal((corners, triangles), (mesh.Vertices.Count, mesh.Triangles.Count / 3));
        Assert.Equal(Color32.From(topRight == "red" ? Red : Blue), mesh.Vertices.First(vertex => vertex.Position == new Vector3(50, 50, 0)).Color);
    }

    /// <summary>Most of a page between two edges is empty.</summary>
    [Fact]
    public void WhatNobodyCanSeeIsNotPainted()
    {
        // The stops make three bands. The middle one is transparent at both ends and is left out,
        // so two bands of two triangles remain.
        place.Add<GradientGraphic>().Gradient = new(new(0, Red), new(.2f, Red with { A = 0 }), new(.8f, Red with { A = 0 }), new(1, Red));
        Assert.Equal(4, Paint().Triangles.Count / 3);
    }

    /// <summary>
    /// A hole in the middle leaves 8 of 9 fields. At -50 it reaches from -60 to -40 and is cut at
    /// the edge, which leaves two columns of three fields less the hole, so 5. Beyond the edge, or
    /// with no size, it leaves one piece.
    /// </summary>
    [Theory]
    [InlineData(0, 20, 8)]
    [InlineData(-50, 20, 5)]
    [InlineData(-80, 20, 1)]
    [InlineData(0, 0, 1)]
    public void AHoleLetsTouchesThroughAndTheRestIsFilled(float x, float size, int pieces)
    {
        place.Add<FillerGraphic>();
        var hole = SceneObject.Create("Hole", place);
        hole.Add<Rectangle>().Size = new(size);
        hole.LocalPosition = new(x, 0, 0);
        Assert.Equal(pieces, Paint().Triangles.Count / 6);
        // The touch falls on the middle of the place, which lies inside the hole in the first case
        // alone.
        Assert.Equal(pieces != 8, IsHit());

        // Moving the hole is enough for the filler to make its mesh anew and take the touch again.
        hole.LocalPosition = new(500, 0, 0);
        Assert.Equal(1, Paint().Triangles.Count / 6);
        Assert.True(IsHit());

        static bool IsHit() => Input.HitsAt(new(540, Screen.Height / 2)).Count > 0;
    }

    [Fact]
    public void ATextureSpansTheFillingAsIfThereWereNoHole()
    {
        var filling = place.Add<FillerGraphic>();
        (filling.Texture, filling.Window) = (new("Leaves", 400, 200), new(.5f, 0, .5f, 1));
        SceneObject.Create("Hole", place).Add<Rectangle>().Size = new(20);
        // The corner at -10 lies .4 of the way from -50 to 50. The window begins at .5 and is .5
        // wide, so across it is .5 + .4 * .5 = .7, and upwards plain .4.
        var edge = Paint().Vertices.First(vertex => vertex.Position == new Vector3(-10, -10, 0));
        Assert.Equal(new Vector2(.7f, .4f), edge.Uv);

        // The native size follows the window, not the whole texture: half of 400 by all of 200.
        filling.SetNativeSize();
        Assert.Equal(new(200), filling.Rectangle.Size);
    }

    /// <summary>
    /// The note must be on the place before the picture is taken, because the mesh is handed to it
    /// during painting. GetOrAdd lets a test paint several times with one note.
    /// </summary>
    Mesh Paint()
    {
        var note = place.GetOrAdd<MeshNote>();
        Loop.Step(.016f);
        stage.Photograph().Dispose();
        return note.Mesh!;
    }
}

/// <summary>Keeps what the graphic beside it has made.</summary>
public sealed class MeshNote : Component, IMeshModifier
{
    /// <summary>
    /// Holds the mesh of the latest painting, and null until the first.
    /// </summary>
    public Mesh? Mesh { get; private set; }

    public void ModifyMesh(Mesh mesh) => Mesh = mesh;
}
