/*
 * Checks what is kept of painted pictures: which of them PaintedPictures drops when its budget is
 * exceeded, and that a kept picture never hides a change in the scene. The first test plays frames
 * through Pass, without a stage. The other two build a small scene, change it step by step and
 * read pixels from a photograph of Stage.Current through Middle. xUnit makes a new instance for
 * each test, so each has its own World, disposed at its end.
 */
namespace Corvel.Engine.Tests;

using SkiaSharp;

public sealed class PaintedPicturesTests : IDisposable
{
    const int LongAgo = 120;

    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>A quarter of what all pictures together may take.</summary>
    static SKImage Large()
    {
        // A pixel takes four bytes, hence the second division. The side is rounded down, so four
        // such pictures fit into the budget and a fifth exceeds it.
        var side = (int)Math.Sqrt(PaintedPictures.Budget / 4 / 4);
        return SKImage.Create(new SKImageInfo(side, side));
    }

    [Fact]
    public void OutgrownSizesGoFirstThenTheOldestAndNothingThatIsSeen()
    {
        using var pictures = new PaintedPictures();
        Pass(pictures, 1);
        pictures.Keep("old", 0, Large());
        Pass(pictures, 1);
        pictures.Keep("grown", 0, Large());
        // Now there are five quarters: old, both sizes of grown, new and next. The outgrown step 0
        // has to go, although old was kept earlier.
        Pass(pictures, LongAgo, ("grown", 1), ("new", 0), ("next", 0));
        Assert.Equal((true, false), (pictures.Find("old") is not null, pictures.Find("grown") is not null));

        // Two more make six quarters, and old goes. The five that are left are still too many, but
        // all are drawn in every frame, so they stay.
        Pass(pictures, LongAgo, ("grown", 1), ("new", 0), ("next", 0), ("last", 0), ("one more", 0));
        Assert.Null(pictures.Find("old"));
        Assert.All(["new", "next", "last", "one more"], name => Assert.NotNull(pictures.Find(name)));
    }

    /// <summary>Frames in which these are drawn.</summary>
    static void Pass(PaintedPictures pictures, int frames, params (string Name, int Step)[] drawn)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            foreach (var (name, step) in drawn)
                if (pictures.Find(name, step) is null) pictures.Keep(name, step, Large());
            // Tidy closes the frame, after Find has been asked for everything drawn in it.
            pictures.Tidy();
        }
    }

    [Fact]
    public void APictureOfManyPartsShowsEveryChangeAtOnce()
    {
        // Taken while the scene is empty, this is the bare background, which must show again when
        // the part is switched off.
        var nothing = Middle();
        var canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;
        var group = SceneObject.Create("Portrait", canvas);
        group.Add<StillGroup>();
        var part = SceneObject.Create("Part", SceneObject.Create("Frame", group)).Add<Image>();
        part.Sprite = new("White", new Texture("White", SKImage.FromBitmap(White())));
        var beside = SceneObject.Create("Beside", canvas).Add<Image>();
        (beside.Color, beside.Rectangle.AnchoredPosition) = (new(0, 0, 1), new(300, 0));

        foreach (var (change, colour) in new (Action, Color)[]
        {
            (() => part.Color = new(1, 0, 0), new(1, 0, 0)),
            (() => part.Color = new(0, 1, 0), new(0, 1, 0)),
            (() => part.Owner.Parent!.SetActive(false), nothing),
            (() => part.Owner.Parent!.SetActive(true), new(0, 1, 0)),
            (() => group.Add<CanvasGroup>().Tint = new(0, 0, 0), new(0, 0, 0)),
        })
        {
            change();
            // At first the parts are painted one by one, then as one picture, then that picture is drawn again.
            for (var frame = 0; frame < 4; frame++) Assert.Equal((colour, new(0, 0, 1)), (Middle(), Middle(300)));
        }
    }

    static SKBitmap White()
    {
        var white = new SKBitmap(4, 4);
        white.Erase(SKColors.White);
        return white;
    }

    /// <param name="right">So far from it.</param>
    static Color Middle(int right = 0)
    {
        // A photograph 108 pixels wide shows 1080 canvas units, so 300 units to the right are 30
        // pixels.
        using var picture = Stage.Current.Photograph(108);
        return picture[54 + right / 10, 96];
    }

    [Fact]
    public void AMaterialThatChangedNothingBeginsToWorkAtOnce()
    {
        // The last argument tells when the shader changes nothing, here at _Dark = 0. That answer
        // has to be asked for anew after each SetFloat, or the square would stay white at 1.
        Shaders.Register(Shader.Compile("Test/Dark", """
            uniform shader image;
            uniform float _Dark;
            half4 main(float2 p) { half4 c = image.eval(p); return half4(c.rgb * half(1 - _Dark), c.a); }
            """, static values => values.GetFloat("_Dark") == 0));
        var renderer = SceneObject.Create("Square").Add<SpriteRenderer>();
        renderer.Sprite = new("White", new Texture("White", SKImage.FromBitmap(White())));
        renderer.Size = new(2);
        var material = renderer.Material = new() { ShaderName = "Test/Dark" };

        foreach (var dark in new[] { 0f, 1, 0, 1 })
        {
            material.SetFloat("_Dark", dark);
            Assert.Equal(new(1 - dark, 1 - dark, 1 - dark), Middle());
        }
    }
}
