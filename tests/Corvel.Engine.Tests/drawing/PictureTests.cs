/*
 * Checks what reaches the screen: sorting, bounds, masks, groups, cameras, shaders, gradients and
 * the fit of the picture into its window. Most tests build a few objects, photograph Stage.Current
 * at a width of 108 pixels and compare single pixels through At. Square and Svg supply the
 * simplest sprites, white ones that take on the colour of their renderer. The World of an instance
 * serves one test and is disposed after it. Other tests need no photograph and compare numbers or
 * error messages.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;
using SkiaSharp;

public sealed class PictureTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>A square of the world, 2 by 2 units.</summary>
    static SpriteRenderer Square(Color color, string layer = "Default", int order = 0, float x = 0, SceneObject? parent = null)
    {
        // The drawing is plain white, so the renderer's colour comes out unmixed and can be
        // compared exactly.
        var renderer = SceneObject.Create("Square", parent).Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Size, renderer.Color) = (Sprite.FromSvg(Svg("""<rect width="10" height="10" fill="#fff"/>""")), new(2), color);
        (renderer.SortingLayer, renderer.SortingOrder, renderer.Owner.LocalPosition) = (layer, order, new(x, 0, 0));
        return renderer;
    }

    static SvgFile Svg(string content) => SvgFile.Read(new MemoryStream(System.Text.Encoding.UTF8.GetBytes(
        $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10" width="10" height="10">{content}</svg>""")), "test.svg");

    /// <summary>The colour at a place of the world, which is ten pixels to a unit here.</summary>
    static Color At(Texture picture, float x, float y) => picture[(int)(54 + x * 10), (int)(96 - y * 10)];

    [Fact]
    public void TheLayerDecidesBeforeTheOrderAndAGroupStaysTogether()
    {
        // At x = 0 the red square lies in the layer UI, so its order of -5 still beats 100 in
        // Default.
        Square(Red, "UI", order: -5);
        Square(Green, order: 100);
        var group = SceneObject.Create("Group");
        group.Add<SortingGroup>().SortingOrder = 1;
        // The 50 counts only inside the group. Against the green square at x = 3 the group stands
        // with its own 1, and 2 beats it.
        Square(Blue, order: 50, x: 3, parent: group);
        Square(Green, order: 2, x: 3);

        using var picture = Stage.Current.Photograph(108);

        Assert.Equal(Red, At(picture, 0, 0));
        Assert.Equal(Green, At(picture, 3, 0));
    }

    [Fact]
    public void ATurnedAndScaledSpriteCoversWhatItsBoundsSay()
    {
        // Scaling comes before turning: 2 by 2 becomes 4 by 2, and a quarter turn makes it 2 wide
        // and 4 high. Around (1, 2) that covers x from 0 to 2 and y from 0 to 4. Without the turn
        // all four probes below would give the opposite answer.
        var square = Square(Red);
        (square.Owner.LocalPosition, square.Owner.LocalAngle, square.Owner.LocalScale) = (new(1, 2, 0), 90, new(2, 1, 1));

        using var picture = Stage.Current.Photograph(108);

        // Rounded, since the sine and cosine of a quarter turn are not exact in floats.
        Assert.Equal((0f, 0f, 2f, 4f), (MathF.Round(square.Bounds.X, 3), MathF.Round(square.Bounds.Y, 3), MathF.Round(square.Bounds.Width, 3), MathF.Round(square.Bounds.Height, 3)));
        foreach (var (x, y, inside) in new[] { (1f, 3.7f, true), (1f, .3f, true), (2.3f, 2f, false), (-.3f, 2f, false) })
            Assert.Equal(inside, At(picture, x, y) == Red);
    }

    [Fact]
    public void ThroughAWindowOnlyAPartOfADrawingIsPaintedAtItsOwnPlace()
    {
        var drawing = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><rect width="20" height="20" fill="#f00"/><rect x="10" width="10" height="20" fill="#00f"/></svg>"""u8.ToArray();
        var square = Square(Color.White);

        // The window starts at x = 8 and y = 0 and is 12 wide and 10 high. The square's 2 by 2
        // units stand for the whole drawing of 20 by 20, so the window fills x from -.2 to 1 and y
        // from 0 to 1, and red meets blue at x = 0.
        square.Sprite = PictureFiles.ReadSprite(new("Card", "8 0 12 10", "Card.svg", () => new MemoryStream(drawing)));

        using var painted = square.Sprite.Paint(0);
        using var picture = Stage.Current.Photograph(108);
        Assert.Equal((12, 10), (painted.Width, painted.Height));
        Assert.Equal([Red, Blue, Blue], from x in new[] { -.1f, .1f, .9f } select At(picture, x, .5f));
        // Both places lie within the whole drawing but outside the window, one to its left and one
        // below it.
        Assert.NotEqual(Red, At(picture, -.5f, .5f));
        Assert.NotEqual(Blue, At(picture, .5f, -.5f));
    }

    [Fact]
    public void StillSpritesMoveAsAWholeAndShowWhenOneOfThemChanges()
    {
        // These lie behind or before the board as a whole: its children's order of 5 does not lift
        // them over order 1 while the board itself stands lower.
        foreach (var x in new[] { -1, 1 }) Square(Blue, order: 1, x: x);
        var board = SceneObject.Create("Board").Add<StillSprites>();
        var left = Square(Green, order: 5, x: -1, parent: board.Owner);
        Square(Red, order: 5, x: 1, parent: board.Owner);
        Assert.Equal((Blue, Blue), Colors());
        board.SortingOrder = 2;
        Assert.Equal((Green, Red), Colors());

        left.Color = new(1, 1, 0);
        // The first photograph must notice the new colour, and the second must give the same when
        // nothing has changed since.
        foreach (var _ in new[] { "painted", "kept" }) Assert.Equal((left.Color, Red), Colors());

        // Moved by 2, the left square arrives at x = 1 and the red one at 3. At -1 the blue square
        // behind comes to light.
        board.Owner.LocalPosition = new(2, 0, 0);
        Assert.Equal((Blue, left.Color), Colors());

        static (Color Left, Color Right) Colors()
        {
            using var picture = Stage.Current.Photograph(108);
            return (At(picture, -1, 0), At(picture, 1, 0));
        }
    }

    /// <summary>Whoever hides a picture for a while adds the group to it when it is long there.</summary>
    [Fact]
    public void AGroupFadesThePictureThatWasThereBeforeIt()
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>();
        var picture = SceneObject.Create("Picture", canvas.Owner).Add<Image>();
        picture.Color = Red;
        // This photograph has to come before the group is added: only then has the picture already
        // been drawn without one.
        using (var before = Stage.Current.Photograph(108)) Assert.Equal(Red, At(before, 0, 0));
        picture.Owner.Add<CanvasGroup>().Alpha = 0;
        using var after = Stage.Current.Photograph(108);
        Assert.NotEqual(Red, At(after, 0, 0));
    }

    [Fact]
    public void AHeadRisesOverItsFrameAndNothingStandsOutBesideIt()
    {
        // A world unit is 100 canvas units here, so the frame reaches from -1 to 1, and the rise
        // of 80 lifts its upper edge to 1.8.
        var frame = SceneObject.Create("Frame", SceneObject.Create("Canvas").Add<Canvas>().Owner).Add<Mask>();
        (frame.Owner.GetOrAdd<Rectangle>().Size, frame.Corner, frame.Rise) = (new(200), 20, 80);
        // At 500 units the hero reaches 2.5 to every side and covers all the places probed below,
        // so whatever is not red there was cut off by the mask.
        var hero = SceneObject.Create("Hero", frame.Owner).Add<Image>();
        (hero.Rectangle.Size, hero.Color) = (new(500), Red);

        using var picture = Stage.Current.Photograph(108);

        foreach (var (x, y, isSeen) in new[] { (0, .5f, true), (0, 1.5f, true), (0, 2.1f, false), (1.2f, .8f, false), (-1.2f, .8f, false), (0, -1.2f, false) })
            Assert.Equal((x, y, isSeen), (x, y, At(picture, x, y) == Red));
    }

    [Fact]
    public void ACameraPaintsOnlyItsLayersIntoItsTexture()
    {
        Square(Red).Owner.Layer = Layers.Define("Hidden");
        Square(Green, x: 1);
        // Half the height is 2 units, so 40 pixels show 4 units, ten to each, with the origin at
        // pixel 20.
        var camera = SceneObject.Create("Camera").Add<Camera>();
        (camera.OrthographicSize, camera.CullingMask, camera.TargetTexture) = (2, ~Layers.Mask("Hidden"), new("Target", 40, 40));

        camera.Render();

        // Pixel 12 is x = -.8, where only the hidden red square lies. Pixel 28 is x = .8, where
        // green would overlap it.
        Assert.Equal(Color.Clear, camera.TargetTexture[12, 20]);
        Assert.Equal(Green, camera.TargetTexture[28, 20]);
    }

    [Fact]
    public void WorldAndScreenMeetInTheCamera()
    {
        var camera = SceneObject.Create("Camera").Add<Camera>();
        (camera.Owner.LocalPosition, camera.OrthographicSize) = (new(5, 1, 0), 4.8f);

        // The camera's own place is the middle of the screen. Its 4.8 units up to the edge fill
        // 960 pixels, 200 to a unit, so the upper edge is at 1 + 4.8 = 5.8.
        Assert.Equal(new Vector3(540, 960, 0), camera.WorldToScreen(new(5, 1, 0)));
        Assert.Equal(new Vector3(5, 5.8f, 0), camera.ScreenToWorld(new(540, 1920, 0)));
    }

    /// <summary>
    /// A window that is too wide gets margins at its sides: 1080 high allows 1080 * 9 / 16 = 607.5,
    /// and half of the remaining 1312.5 is 656.25. A tall one shows more height instead, here 2340
    /// units to 1080. At a width of 600 that is 1300 pixels, which leaves 650 above and below.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 0, 0, 1080, 1920)]
    [InlineData(1920, 1080, 656.25f, 0, 607.5f, 1920)]
    [InlineData(600, 2600, 0, 650, 600, 2340)]
    [InlineData(1, 1, .21875f, 0, .5625f, 1920)]
    public void ThePictureKeepsItsShapeInEveryWindow(int width, int height, float left, float top, float seenWidth, float screenHeight)
    {
        var stage = Stage.Current;
        stage.Resize(width, height);

        Assert.Equal((left, top, seenWidth, screenHeight), (stage.Frame.Left, stage.Frame.Top, stage.Frame.Width, stage.Height));
        Assert.Equal(new Vector2(540, screenHeight / 2), stage.ToScreen(new(width / 2f, height / 2f)));
        // Even in a window of one pixel a photograph must succeed; its content does not matter.
        stage.Photograph(1).Dispose();
    }

    /// <summary>
    /// Stands for a device that is gone: whoever asks it for a surface gets a PaperLostException.
    /// </summary>
    sealed class TornPaper : IPaper
    {
        public float Density => 1;
        public SKSurface Begin() => throw new PaperLostException("The device is gone.");
        public void Present() { }
        public SKSurface MakeSurface(int width, int height, bool isOpaque) => throw new PaperLostException("The device is gone.");
        public void Dispose() { }
    }

    [Fact]
    public void ALostDeviceIsReplacedWithoutAnError()
    {
        using var log = new LogCapture();
        var stage = Stage.Current;
        stage.Paper = new TornPaper();
        // The step below has to catch the exception and raise PaperLost. This handler then takes
        // the torn paper away, and nothing may be logged on the way.
        stage.PaperLost += _ => stage.Paper = null;

        Loop.Step(.016f);

        Assert.Null(stage.Paper);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void AShaderColoursASprite()
    {
        var square = Square(Red);
        square.Material = new("Flash");
        square.Material.SetColor("_FlashColor", Blue);

        using var picture = Stage.Current.Photograph(108);

        Assert.Equal(Blue, At(picture, 0, 0));
        // Only _FlashColor was set, so Has answers for what the shader knows and not for what was
        // given a value.
        Assert.True(square.Material.Has("_Alpha"));
        Assert.False(square.Material.Has("_Progress"));
    }

    /// <summary>
    /// The first text is not well-formed XML. The second is, but has neither a viewBox nor a width
    /// and height.
    /// </summary>
    [Theory]
    [InlineData("<svg", "no sound SVG file")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg'/>", "says no size")]
    public void ABrokenPictureSaysWhatIsWrong(string text, string expected)
    {
        var error = Assert.Throws<InvalidDataException>(() => SvgFile.Read(new MemoryStream(System.Text.Encoding.UTF8.GetBytes(text)), "art/Broken.svg"));

        Assert.Contains("art/Broken.svg", error.Message);
        Assert.Contains(expected, error.Message);
    }

    [Fact]
    public void TheFirstColourOfAGradientFillsItsStart()
    {
        var square = Square(Color.White);
        square.Sprite = Sprite.FromSvg(Svg("""
            <defs><linearGradient id="glow"><stop offset=".5" stop-color="#f00"/><stop offset="1" stop-color="#00f"/></linearGradient></defs>
            <rect width="10" height="10" fill="url(#glow)"/>
            """));

        using var picture = Stage.Current.Photograph(108);

        // The square runs from -1 to 1, so -.6 is a fifth of the way, before the first stop at .5.
        // SVG fills that stretch with the colour of the first stop.
        Assert.Equal(Red, At(picture, -.6f, 0));
    }

    [Fact]
    public void AMissingPartIsNamed() => Assert.Contains("\"lid\"", Assert.Throws<InvalidDataException>(() => Sprite.FromSvg(Svg("<rect/>"), "lid")).Message);

    [Fact]
    public void ATextureTakesPixels()
    {
        // One pixel is stretched over 200 units, so the middle of the photograph shows it.
        using var texture = new Texture("Dot", 1, 1);
        texture[0, 0] = Green;
        var image = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var raw = SceneObject.Create("Dot", image).Add<RawImage>();
        (raw.Texture, raw.Rectangle.Size) = (texture, new(200));

        using var picture = Stage.Current.Photograph(108);

        Assert.Equal(Green, At(picture, 0, 0));
    }
}
