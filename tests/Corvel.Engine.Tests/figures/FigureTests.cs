/*
 * Checks figures, drawings whose marked parts become objects that can be turned and moved by
 * themselves. The same small drawing is shown in three ways: by a Figure in the world, by a
 * FigureImage on a canvas, and by a Figure under a SceneImage. Each test poses it, then looks for
 * the red arm through IsRed and ColorAt, which take a new photograph at every call, so changes
 * show without a further step.
 */
namespace Corvel.Engine.Tests;

using System.Text;

public sealed class FigureTests : IDisposable
{
    /// <summary>A red arm that points right from its pin in the middle, drawn between two sheets of the body.</summary>
    const string Picture = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400" width="400" height="400">
          <rect x="180" y="180" width="40" height="40" fill="#00f"/>
          <g transform="translate(100 0)"><g id="arm" data-pivot="100 200"><rect x="100" y="190" width="150" height="20" fill="#f00"/></g></g>
          <rect x="185" y="185" width="30" height="30" fill="#0f0"/>
        </svg>
        """;

    readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void APartTurnsAboutItsPinBetweenTheSheetsAroundIt()
    {
        var figure = SceneObject.Create("Figure").Add<Figure>();
        figure.Pivot = new(.5f);
        figure.Art = Read();
        Assert.Equal((true, false, false), (IsRed(1, 0), IsRed(-1, 0), IsRed(0, 1)));

        // A positive angle turns against the clock, so the arm now points up. In the middle the
        // green sheet still covers it, since it comes after the arm in the drawing.
        figure.Owner.Find("arm")!.LocalAngle = 90;

        Assert.Equal((false, true), (IsRed(1, 0), IsRed(0, 1)));
        Assert.Equal(new Color(0, 1, 0), ColorAt(0, 0));
    }

    [Fact]
    public void ABackdropIsPaintedAboveAndBelowItsCoverAlone()
    {
        var backdrop = SceneObject.Create("Place").Add<Figure>();
        (backdrop.Pivot, backdrop.IsBackdrop, backdrop.Art) = (new(.5f), true, Read());
        backdrop.Owner.Find("arm")!.LocalAngle = 90;
        var cover = SceneObject.Create("Cover").Add<SpriteRenderer>();
        (cover.Size, cover.Owner.LocalPosition) = (new(20, .6f), new(0, .8f, 0));
        // The cover is .6 high around y = .8 and so reaches from .5 to 1.1. The raised arm passes
        // through this band and shows on both sides of it.
        cover.Owner.Add<Cover>();
        Assert.Equal((true, false, true), (IsRed(0, 1.3f), IsRed(0, .8f), IsRed(0, .4f)));

        cover.Owner.SetActive(false);

        Assert.True(IsRed(0, .8f));
    }

    [Fact]
    public void AFigureOnACanvasGrowsWithItsPartsInPlace()
    {
        var image = SceneObject.Create("Figure", SceneObject.Create("Canvas").Add<Canvas>().Owner).Add<FigureImage>();
        image.Rectangle.Size = new(400);
        image.Art = Read();
        // The colour is dropped. The call is there to have the figure drawn once at 400 units,
        // before its arm is moved and its size doubled.
        ColorAt(0, 0);
        var arm = image.Owner.Find("arm")!;
        arm.LocalPosition += new System.Numerics.Vector3(0, 50, 0);

        image.Rectangle.Size = new(800);

        // At twice the size the 50 units become 100, one unit of the world, and the arm reaches
        // twice as far. Where it would lie without the move there is no red.
        Assert.Equal((true, false), (IsRed(2, 1), IsRed(2, 0)));
        Assert.Equal(100, arm.LocalPosition.Y);
    }

    [Fact]
    public void AFigureOfTheWorldShowsInItsPlaceOnACanvas()
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var picture = SceneObject.Create("Picture", canvas).Add<SceneImage>();
        var figure = SceneObject.Create("Figure", picture.Owner).Add<Figure>();
        (figure.Pivot, figure.Art, figure.Owner.LocalScale) = (new(.5f), Read(), new(100));
        Assert.True(IsRed(1, 0));
        picture.Color = new(.5f, .5f, .5f);
        // Half of 255 is no whole number, so the red may be off by a little.
        Assert.Equal(new Color(.5f, 0, 0), ColorAt(1, 0), (a, b) => Math.Abs(a.R - b.R) < .01f && a.G == b.G);

        // Added after the picture, this image lies over it, and the figure must not show through.
        var cover = SceneObject.Create("Cover", canvas).Add<Image>();
        (cover.Rectangle.Size, cover.Color) = (new(1000), new(0, 1, 0));

        Assert.Equal(new Color(0, 1, 0), ColorAt(1, 0));
    }

    static FigureArt Read() => FigureArt.Read(SvgFile.Read(new MemoryStream(Encoding.UTF8.GetBytes(Picture)), "Figure.svg"));

    static bool IsRed(float x, float y) => ColorAt(x, y) == new Color(1, 0, 0);

    static Color ColorAt(float x, float y)
    {
        using var picture = Stage.Current.Photograph(216);
        return picture[(int)(108 + x * 20), (int)(192 - y * 20)];
    }
}
