/*
 * Checks a range of small bindings, one or two tests to a binding. Show puts the components under
 * test on an object named "It", below a Box that serves as the view model. The value is set before
 * the screen appears, so the first binding sees it; later assignments to box.Value test the
 * change. A frame is stepped where something moves over time or objects have to leave the tree.
 */
namespace Corvel.Client.Tests.UI.Bindings;

using System.Numerics;

/// <summary>The bindings that colour, measure and build parts of a screen.</summary>
public sealed class ScreenPartTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);

    readonly TestScreen screen = new();
    readonly Box box = new();

    public void Dispose() => screen.Dispose();

    SceneObject Show(string content, object? value)
    {
        box.Value = value;
        return screen.Show($"""<Object><DataContext AssociatedViewModelType="Box" /><Object name="It">{content}</Object></Object>""", box).Find("It")!;
    }

    /// <summary>
    /// FactionColor.D has no entry in the definition and leaves the image white. 7L is not a
    /// FactionColor at all and gives red.
    /// </summary>
    public static TheoryData<string, object, Color> Colours => new()
    {
        { "<ColorBinding AssociatedMember='Value' />", Blue, Blue },
        { "<EnumImageColorBinding AssociatedMember='Value'><BindingDefinition><Item enumValue='L' color='#0000FF' /></BindingDefinition></EnumImageColorBinding>", FactionColor.L, Blue },
        { "<EnumImageColorBinding AssociatedMember='Value'><BindingDefinition><Item enumValue='L' color='#0000FF' /></BindingDefinition></EnumImageColorBinding>", FactionColor.D, Color.White },
        { "<ImageColorTintBinding AssociatedMember='Value' blue='#0000FF' />", FactionColor.B, Blue },
        { "<ImageColorTintBinding AssociatedMember='Value' />", 7L, Red },
    };

    [Theory]
    [MemberData(nameof(Colours))]
    public void ImagesTakeTheColourOfTheirValue(string binding, object value, Color expected)
    {
        using var log = new Corvel.Tests.LogCapture();
        Assert.Equal(expected, Show($"<Image />{binding}", value).Get<Image>()!.Color);
    }

    /// <summary>
    /// "gold" finds "Gold", so case is ignored. "Default" and "silver" match no id and fall back to
    /// the first palette, Plain, whose colour is red.
    /// </summary>
    [Theory]
    [InlineData("gold", "#0000FF")]
    [InlineData("Default", "#FF0000")]
    [InlineData("silver", "#FF0000")]
    public void AScreenWearsThePaletteOfAName(string palette, string expected)
    {
        var it = Show("""
            <Image /><GradientMeshEffect />
            <ColorPaletteBinding AssociatedMember="Value" AllowNullValues="true"><ColorPaletteElements><Item elementBindingId="Sky" gradient="." /></ColorPaletteElements></ColorPaletteBinding>
            """, null);
        // Palettes can be assigned only after the screen exists, so it starts with null and the
        // name follows.
        it.Get<ColorPaletteBinding>()!.ColorPalettes = new() { Colors = [Palette("Plain", Red), Palette("Gold", Blue)] };

        box.Value = palette;

        Assert.True(Color.TryParse(expected, out var top));
        // The gradient runs from bottom right to top left: key 0 is the white corner and key 1 the
        // palette's colour.
        Assert.Equal((top, Color.White), (it.Get<GradientMeshEffect>()!.TopLeftColor, it.Get<GradientMeshEffect>()!.BottomRightColor));

        static ColorPalette Palette(string id, Color top) =>
            new() { Id = id, Elements = [new() { Id = "Sky", Color = new(new GradientKey(0, Color.White), new GradientKey(1, top)) }] };
    }

    [Fact]
    public void ASliderJumpsToItsFirstValueAndGlidesToTheOthers()
    {
        float? reached = null;
        var it = Show("""<Slider /><SliderBinding AssociatedMember="Value" isAnimated="true" />""", .3f);
        var slider = it.Get<Slider>()!;
        // The callback is attached after the first value has been shown, so it reports later
        // glides.
        it.Get<SliderBinding>()!.SetOnCompleteAction(value => reached = value);
        Assert.Equal(.3f, slider.Value);

        box.Value = .8f;
        screen.Step(.1f, frames: 2);
        // After .2 seconds the slider is between .3 and .8, so it neither jumped nor arrived.
        Assert.InRange(slider.Value, .5f, .75f);

        box.Value = 1.4f;
        screen.Step(.1f, frames: 6);
        // The slider stops at its maximum of 1, but the callback receives the value that was asked
        // for, 1.4.
        Assert.Equal((1, 1.4f), (slider.Value, reached));

        // A long is not accepted: it logs one warning and the slider keeps its place.
        box.Value = 3L;
        Assert.Single(screen.Log.Entries, entry => entry.StartsWith("Warn", StringComparison.Ordinal));
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void AResourceBarShowsWholeNumbersAndWarns()
    {
        var it = Show("""<Image /><Slider /><ResourceBarValueBinding AssociatedMember="Value" sliderImage="." />""", new ResourceState(12.5, 40, isLow: true));
        // 12.5 is shown as 13; rounding halves to even would give 12. Red comes from isLow.
        Assert.Equal((13, 40, Red), (it.Get<Slider>()!.Value, it.Get<Slider>()!.Max, it.Get<Image>()!.Color));
    }

    [Fact]
    public void ABarOfPiecesGrowsAndShrinks()
    {
        screen.Install("Chunk.xml", """<Object name="Chunk"><ChunkedProgressBarChunk image="Lit" /><Object name="Lit" /></Object>""");
        var bar = Show("""<ChunkedProgressBarBinding AssociatedMember="Value" chunkTemplate="@Chunk" />""", (2, 5));
        Assert.Equal([true, true, false, false, false], Lit());

        // Both numbers change: the bar shrinks to three pieces, and a count of 4 lights no more
        // than exist. The frame lets removed pieces go.
        box.Value = (4, 3);
        screen.Step(.016f);
        Assert.Equal([true, true, true], Lit());

        IEnumerable<bool> Lit() => bar.Children.Select(chunk => chunk.Find("Lit")!.ActiveSelf);
    }

    /// <summary>
    /// Levels 0 and 1 light nothing, and level 3 lights 3 - 1 = 2 of the three notches.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    public void EachLevelAboveTheFirstLightsANotch(int level, int expected)
    {
        var it = Show("""<LevelNotchBinding AssociatedMember="Value" /><Object><Image /></Object><Object><Image /></Object><Object><Image /></Object>""", level);
        Assert.Equal(expected, it.AllInChildren<Image>().Count(image => image.Enabled));
        // Notches light from the end: at level 3 the last child must be one of the two.
        Assert.Equal(level > 1, it.Children[2].Get<Image>()!.Enabled);
    }

    [Fact]
    public void AGridTakesItsOwnMeasuresBack()
    {
        var grid = Show("""<GridLayout cellSize="10 20" padding="1" /><GridLayoutGroupToggleBinding AssociatedMember="Value" cellSize="5 5" padding="2" />""", true).Get<GridLayout>()!;
        // True applies the binding's measures. False below must restore those the grid had at the
        // start, so the binding has to remember them before overwriting.
        Assert.Equal((new Vector2(5), 2), (grid.CellSize, grid.Padding.Left));

        box.Value = false;
        Assert.Equal((new Vector2(10, 20), 1), (grid.CellSize, grid.Padding.Left));
    }

    /// <summary>
    /// Shared by three tests as a template; its notes tell how often a row was bound and with what.
    /// </summary>
    const string Row = """<Object name="Row"><DataContext AssociatedViewModelType="Ware" /><NoteBinding AssociatedMember="Name" /></Object>""";

    [Fact]
    public void AnObjectLivesAsLongAsItsViewModel()
    {
        var it = Show($"""<InstantiateBinding AssociatedMember="Value" AllowNullValues="true" />{Row}<Object name="Sample" />""", new Ware("wick", 1));
        screen.Step(.016f);
        // One active child is left: the template is hidden, and so is or has gone the designed
        // Sample.
        var row = Assert.Single(it.Children, child => child.ActiveSelf);

        // Assigning the same value must not bind again. A new ware refills the same object, so its
        // notes are exactly "wick" and "oil".
        box.Value = box.Value;
        box.Value = new Ware("oil", 1);
        Assert.Equal(["wick", "oil"], row.Get<NoteBinding>()!.Notes);

        box.Value = null;
        screen.Step(.016f);
        // Null removes the instance, and the template stays for the next value.
        Assert.Equal(["Row (template)"], it.Children.Select(child => child.Name));
    }

    [Fact]
    public void EmptySlotsStayInTheirPlaces()
    {
        screen.Install("Row.xml", Row);
        screen.Install("Gap.xml", """<Object name="Gap" />""");
        // A null entry takes the Gap template in its own position, so the order of names mirrors
        // the array.
        var it = Show("""<SlotRepeaterBinding AssociatedMember="Value" fullSlotTemplate="@Row" emptySlotTemplate="@Gap" />""", new Ware?[] { new("a", 1), null, new("b", 1) });
        Assert.Equal(["Row", "Gap", "Row"], it.Children.Select(slot => slot.Name));

        box.Value = new Ware?[] { null, new("c", 1) };
        screen.Step(.016f);
        Assert.Equal(["Gap", "Row"], it.Children.Select(slot => slot.Name));
    }

    [Fact]
    public void APartOfTheViewModelGoesToItsOwnContext()
    {
        var it = Show($"""<DataContextInitializeBinding AssociatedMember="Value" AllowNullValues="true" ignoreNull="true" />{Row}""", new Ware("wick", 1));
        // AllowNullValues lets the null reach the binding, and ignoreNull makes it keep the old
        // context. No second note is written.
        box.Value = null;
        Assert.Equal(["wick"], it.Children[0].Get<NoteBinding>()!.Notes);
    }
}
