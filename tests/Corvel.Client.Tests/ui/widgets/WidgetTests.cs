/*
 * Checks small widgets one at a time: progress bars, rows of foes, safe areas, letter by letter
 * text and the like. Each test writes the widget as markup, shows it on a TestScreen, steps time
 * by hand and reads positions, scales or colours from the scene. Since no frame runs by itself,
 * most expected values are speed times the stepped time, or sizes worked out from the numbers in
 * the markup. Tests that need another window size or density change the current stage.
 */
namespace Corvel.Client.Tests.UI.Widgets;

using System.Numerics;

public sealed class WidgetTests : IDisposable
{
    readonly TestScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// The cells begin at 10, 130 and 250: 10 of padding, then 100 and a gap of 20 each. With the
    /// target reached the bar ends at 250, and with 250 tokens between 200 and 300 it ends 50 short
    /// of that. Before the first milestone it stays at the padding, even with tokens held. In the
    /// last case 900 tokens, more than the last milestone needs, still end at 550 of 600.
    /// </summary>
    [Theory]
    [InlineData("", 2, 200, 300, 250, -200)]
    [InlineData("", 0, 0, 100, 0, -10)]
    [InlineData("", 0, 0, 100, 50, -10)]
    [InlineData("", 2, 200, 200, 200, -250)]
    [InlineData("""milestoneAlignment="Middle" """, 4, 200, 500, 900, -550)]
    public void ABarReachesAsFarAsTheTokens(string settings, int next, float reached, float target, float held, float edge)
    {
        var bar = Bar(settings);
        bar.SetProgressByTokens(next, 5, reached, target, held, last: 500);
        // The bar hangs from the top, so its lower edge counts downwards and is negative.
        Assert.Equal(edge, bar.ProgressBarDynamicRect!.OffsetMin.Y);
    }

    [Fact]
    public void ABarGrowsToItsMilestoneFromEitherEnd()
    {
        var up = Bar("""progressDirection="BottomToTop" """);
        up.SetProgressByMilestone(2, 5, animated: true);
        screen.Step(.5f);
        // Half a second in, the bar is still growing; after 1.1 seconds in all it must stand
        // exactly at the milestone.
        Assert.InRange(up.ProgressBarDynamicRect!.OffsetMax.Y, 100, 249);
        screen.Step(.6f);
        Assert.Equal(250, up.ProgressBarDynamicRect.OffsetMax.Y);
    }

    /// <summary>
    /// The column is empty: the bar works from the cell size, gap and padding of the layout, not
    /// from real children. Five cells, four gaps and twice the padding make the height of 600.
    /// </summary>
    ScrollRectProgressBar Bar(string settings) => screen.Show($"""
        <Object size="100 600"><ScrollRectProgressBar {settings} bottomPadding="true" topPadding="true" contentLayoutGroup="Column" progressBarDynamicRect="Fill" />
          <Object name="Column"><GridLayout cellSize="100 100" spacing="0 20" padding="10" /></Object>
          <Object name="Fill" anchor="top stretch" />
        </Object>
        """).Get<ScrollRectProgressBar>()!;

    /// <summary>All pictures are 300 high.</summary>
    [Theory]
    [InlineData("600 900 450", 0, "295 443 222")]
    [InlineData("600 900 450", 290, "290 380 290")]
    [InlineData("300 450", 290, "300 450")]
    public void FoesStandBesideEachOtherAsLargeAsInBattle(string pictures, int leastWidth, string places)
    {
        // The pictures must be installed before the row is shown, since the markup names them as
        // sprites.
        foreach (var width in pictures.Split(' ')) screen.Install($"foe{width}.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} 300" width="{width}" height="300" />""");
        var row = screen.Show($"""
            <Object size="1000 300"><Row spacing="20" /><LineUp leastWidth="{leastWidth}" />
              {string.Concat(pictures.Split(' ').Select(width => $"""<Object><Object name="Picture"><Image sprite="foe{width}" /></Object></Object>"""))}
            </Object>
            """);
        screen.Step(.016f);
        // Two gaps of 20 leave 960 for widths of 1950 together, so 600 becomes 295. With a least
        // width of 290 the third foe is raised to it; the first would then get 268 of the
        // remaining 670 and is raised too, which leaves 380 for the second. Two foes of 300 and
        // 450 fit and keep their size.
        Assert.Equal(places, string.Join(' ', row.Children.Select(foe => MathF.Round(foe.Get<Rectangle>()!.Width))));
    }

    /// <summary>
    /// Three signs of 20 leave 140 of the 200, so each of the four stretches is 35 long. Two signs
    /// reached and half a stretch make 2 * (35 + 20) + 17.5 = 127.5. None reached and a whole
    /// stretch make 35, just before the first sign, and upright it is the height that counts.
    /// </summary>
    [Theory]
    [InlineData("200 9", "", 2, .5f, 127.5f)]
    [InlineData("9 200", """upright="true" """, 0, 1, 35)]
    [InlineData("200 9", "", 4, 0, 200)]
    public void AWayWithSignsFillsPastThoseThatAreReached(string size, string settings, int reached, float part, float expected)
    {
        var way = screen.Show($"""<Object size="{size}"><Slider {settings} /><SegmentedProgressBar tierIconSize="20" tierCount="5" /></Object>""");
        way.Get<SegmentedProgressBar>()!.SetAndRefreshProgress(reached, part);
        Assert.Equal(expected, way.Get<Slider>()!.Value);
    }

    /// <summary>
    /// 49 pixels at 420 dots per inch are about .117 inch. At 144 dots that is about 17 pixels, and
    /// on a window 500 wide one pixel is 1080 / 500 = 2.16 units, so 37. When the density is given
    /// as 0, the threshold is 20.
    /// </summary>
    [Theory]
    [InlineData(144, 500, 37)]
    [InlineData(420, 1080, 49)]
    [InlineData(0, 500, 20)]
    public void ADragBeginsAfterTheSameWayOnEveryScreen(float dots, int width, float units)
    {
        using var stage = new Stage { DotsPerInch = dots };
        World.Current.Picture = stage;
        screen.Show("""<Object><DragTresholdScalerBehavior /></Object>""");
        screen.Step(.016f);
        // The window changes after the widget has already run a frame, so the threshold has to
        // follow the new size.
        stage.Resize(width, width * 16 / 9);
        screen.Step(.016f);
        Assert.Equal(units, MathF.Round(Input.DragThreshold));
    }

    [Fact]
    public void SmallThingsTurnFlickerAndGoOut()
    {
        var shown = screen.Show("""
            <Object>
              <Object name="Whirl"><RotateRect rotationSpeed="-20" /></Object>
              <Object name="Flame" position="330 0" scale="2"><RandomScaleUIElement amplitude="0.5" /></Object>
              <Object name="Light"><ParticleSystem duration="0.1" lifetime="0.2 0.2" /><DisableOnParticleStopCallback root="Light" /></Object>
            </Object>
            """);
        var sizes = new List<float>();
        for (var frame = 0; frame < 20; frame++)
        {
            screen.Step(.1f);
            sizes.Add(shown.Find("Flame")!.LocalScale.X);
            // The light gives off particles for .1 seconds and each lives .2, so after two frames
            // it must still be on. It is checked again as off at the end.
            if (frame == 1) Assert.True(shown.Find("Light")!.ActiveSelf);
        }
        // Twenty frames of .1 seconds at -20 a second make -40.
        Assert.Equal(-40, shown.Find("Whirl")!.LocalAngle, .01f);
        // The amplitude is added on top of the flame's own scale of 2, so it flickers between 2
        // and 2.5 and never gets smaller than it was drawn.
        Assert.All(sizes, size => Assert.InRange(size, 2, 2.5f));
        Assert.True(sizes.Max() - sizes.Min() > .1f);
        Assert.False(shown.Find("Light")!.ActiveSelf);
    }

    [Fact]
    public void AGroupStandsAsItsNumberAsks()
    {
        var group = screen.Show("""
            <Object>
              <ChildPositionSorter><PositionConfigurations>
                <Item name="Three"><Positions><Item>-90 5 0.9</Item><Item>90 5 0.9</Item><Item>0 0 1.1</Item></Positions></Item>
                <Item name="Two"><Positions><Item>-40 0 1</Item><Item>40 0 1</Item></Positions></Item>
              </PositionConfigurations></ChildPositionSorter>
              <Object size="10 10" /><Object size="10 10" /><Object size="10 10" />
            </Object>
            """);
        screen.Step(.016f);
        // Each item gives x, y and scale. Three children are active, so the set with three
        // positions is used, in the order of the children.
        Assert.Equal([(-90, .9f), (90, .9f), (0, 1.1f)], Places());

        // With one child hidden two remain, and the set with two positions takes over; the hidden
        // child uses up no position.
        group.Children[0].SetActive(false);
        screen.Step(.016f);
        Assert.Equal([(-40, 1), (40, 1)], Places());

        IEnumerable<(float, float)> Places() => group.Children.Where(child => child.ActiveSelf).Select(child => (child.LocalPosition.X, child.LocalScale.X));
    }

    [Fact]
    public void AHitBoxTakesTouchesAndItsButtonShrinksUnderThem()
    {
        var pressed = 0;
        var button = screen.Show("""<Object name="Button" size="200 100"><HitBox /><Button /></Object>""");
        button.Get<Button>()!.Clicked.Add(() => pressed++);
        // The button has no picture, so it is the hit box that catches this press in the middle of
        // the window.
        Pointers.Current.Press(new(540, Screen.Height / 2));
        screen.Step(.1f);
        Assert.True(button.LocalScale.X < 1);
        Pointers.Current.Release(new(540, Screen.Height / 2));
        screen.Step(.1f, frames: 2);
        // The click counts once on release, and within two frames the button is back at exactly
        // its full size.
        Assert.Equal((1, 1), (pressed, button.LocalScale.X));
    }

    [Fact]
    public void WhatNobodyCanSeeIsOffUntilACornerComesBack()
    {
        var place = screen.Show("""<Object size="100 100"><DisableWhenOutBounds rect="Foes" /><Object name="Foes" size="100 100" /></Object>""");
        // Half the canvas is 540 and half the place 50, so the last bit of it leaves the window at
        // 590: at 589 it is on, at 591 off.
        Assert.True(IsOn(-589, 0));
        Assert.False(IsOn(-591, 0));
        Assert.False(IsOn(0, 1_100));

        // The window has become taller.
        using var stage = new Stage();
        World.Current.Picture = stage;
        // At 1100 the lower edge of the place is at 1050. The new window reaches 2340 / 2 = 1170
        // upwards, so that edge is inside again.
        stage.Resize(1080, 2340);
        Assert.True(IsOn(0, 1_100));

        bool IsOn(float x, float y)
        {
            place.LocalPosition = new(x, y, 0);
            screen.Step(.016f);
            // The child is what goes on and off; the place that carries the widget stays active
            // and can therefore notice its return.
            return place.Children[0].ActiveSelf;
        }
    }

    [Fact]
    public void AFlipBookShowsItsFramesRowByRowAndBeginsAgain()
    {
        var book = screen.Show("""<Object size="100 100"><RawImage /><SpriteSequenceAnimator xDim="4" yDim="2" frames="8" speed="10" /></Object>""");
        var shown = new List<(float, float)>();
        for (var time = 0f; time < 1.05f; time += .02f)
        {
            screen.Step(.02f);
            var window = book.Get<RawImage>()!.Window;
            // A frame stands for several steps of .02 seconds, so a window is noted just when it
            // differs from the one before.
            if (shown.Count == 0 || shown[^1] != (window.X, window.Y)) shown.Add((window.X, window.Y));
        }
        // Four by two frames make windows .25 wide and .5 high. The upper row begins at .5,
        // because the window counts from below, and after the eighth frame the first returns.
        Assert.Equal([(0, .5f), (.25f, .5f), (.5f, .5f), (.75f, .5f), (0, 0), (.25f, 0), (.5f, 0), (.75f, 0), (0, .5f)], shown);
    }

    [Fact]
    public void WhatFadesComesAndGoesInHalfASecond()
    {
        var embers = screen.Show("""<Object><RendererFade renderer="." transitionSpeed="2" /><ParticleRenderer /></Object>""");
        Assert.Equal(0, Strength());
        screen.Step(.5f);
        // At a speed of 2 the whole way from 0 to 1 takes half a second; a quarter of a second
        // later covers half of it.
        Assert.Equal(1, Strength(), .001);
        embers.Get<RendererFade>()!.FadeIn = true;
        screen.Step(.25f);
        Assert.Equal(.5, Strength(), .001);

        float Strength() => embers.Get<ParticleRenderer>()!.Material!.GetColor("_BaseColor").A;
    }

    [Fact]
    public void ALineComesLetterByLetterWithItsMarksAndBlanksCostNothing()
    {
        var line = screen.Show("""<Object size="600 100"><Text /><TextAnimationController letterRevealInterval="0.1" enabledAnimations="ScaleDown, FadeIn" /></Object>""").Get<TextAnimationController>()!;
        var text = line.TextComponent;
        // Tests beside this one change the fonts that all share.
        text.Font = text.Font.Copy();
        line.StartAnimation("<b>Go</b> on");
        // The first letter is there at once, without waiting for an interval.
        Assert.Equal(1, text.MaxVisibleCharacters);

        screen.Step(.06f, frames: 3);
        Assert.Equal(2, text.MaxVisibleCharacters);
        // Character 1 is the letter that has just appeared. Its first two corners differ in
        // height, which gives its present size, and its colour shows how far it has faded in.
        var (letter, mesh) = (text.Mesh.Characters[1], text.Mesh.Parts[text.Mesh.Characters[1].Part]);
        var height = mesh.Vertices[letter.FirstVertex + 1].Y - mesh.Vertices[letter.FirstVertex].Y;
        Assert.InRange(mesh.Colors[letter.FirstVertex].A, 128, 200);

        screen.Step(.06f, frames: 3);
        Assert.Equal(4, text.MaxVisibleCharacters);
        // The letter starts too large and shrinks to its place, so it must be lower now than when
        // it had just come. Both heights are read from the same mesh object.
        Assert.True(mesh.Vertices[letter.FirstVertex + 1].Y - mesh.Vertices[letter.FirstVertex].Y < height);

        screen.Step(.06f, frames: 20);
        // At the end the limit on visible characters is lifted altogether instead of being left at
        // the length of the line.
        Assert.Equal((false, int.MaxValue), (line.AnimationActive, text.MaxVisibleCharacters));

        line.StartAnimation("Again");
        // Skipping leads to the same end state as running out, with the whole text in place.
        line.SkipAnimation();
        Assert.Equal((false, int.MaxValue, "Again"), (line.AnimationActive, text.MaxVisibleCharacters, text.Value));
    }

    [Fact]
    public void ALineGoesOnWhileItsFontChanges()
    {
        var line = screen.Show("""<Object size="600 100"><Text /><TextAnimationController letterRevealInterval="0.1" /></Object>""").Get<TextAnimationController>()!;
        var text = line.TextComponent;
        text.Font = text.Font.Copy();
        // The font loses its glyphs each time the mesh is built, so the line has to carry on while
        // its font keeps changing under it.
        text.MeshBuilt += _ => text.Font.ResetGlyphs();
        line.StartAnimation("Go on");
        screen.Step(.06f, frames: 3);
        Assert.Equal(2, text.MaxVisibleCharacters);
    }

    [Fact]
    public void ALineForAHiddenBoxWaitsUntilTheBoxIsSeen()
    {
        var line = screen.Show("""<Object active="false"><Text /><TextAnimationController /></Object>""").Get<TextAnimationController>()!;
        // Starting in an inactive object does not run, but the request is kept and begins when the
        // object is switched on.
        line.StartAnimation("Who is there?");
        Assert.False(line.AnimationActive);
        line.Owner.SetActive(true);
        Assert.True(line.AnimationActive);
    }

    /// <summary>A notch and a bar take an eighth each.</summary>
    [Fact]
    public void WhatANotchLeavesFreeIsKnownInUnitsOfTheCanvas()
    {
        screen.Canvas.Get<Canvas>()!.ScaleFactor = 2;
        // The free part is given by its edges, 120 to 840, while the expected rectangle holds a
        // size: 840 - 120 = 720.
        Stage.Current.Resize(540, 960, free: new(0, 120, 540, 840));
        var area = screen.Show("""<Object anchor="stretch"><SafeAreaRect /></Object>""").Get<SafeAreaRect>()!;
        Assert.Equal((new Vector2(.5f), new Rect(0, 120, 540, 720)), (area.GetCanvasScale(), area.GetSafeAreaInCanvasSpace()));

        Stage.Current.Resize(540, 960);
        // A frame passes after the resize before the area is read again; without a notch it is the
        // whole window.
        screen.Step(.016f);
        Assert.Equal(new Rect(0, 0, 540, 960), area.GetSafeAreaInCanvasSpace());
    }

    /// <summary>The second of a short row comes a quarter of a second after the first, in its place; a long row is there at once.</summary>
    [Theory]
    [InlineData(3, .3f, false, 1, 0, 0)]
    [InlineData(3, .3f, true, 1, 1, 1)]
    [InlineData(6, .1f, false, 1, 1, 1)]
    public void RewardsComeUpOneAfterTheOther(int count, float seconds, bool isTouched, float first, float second, float third)
    {
        screen.Show($"""<Object name="Rewards" size="900 100"><Row controlWidth="true" controlHeight="true" />{string.Concat(Enumerable.Repeat(
            """<Object name="Reward"><LayoutElement preferredWidth="100" preferredHeight="100" /><RewardsTweener firstDelay="0.1" /></Object>""", count))}</Object>""");
        // The time is split into seven frames so that the delays run out one by one. At .3 seconds
        // the first reward, with its delay of .1, is up, and the second, due at .35, is not.
        screen.Step(seconds / 7, frames: 7);
        // A touch on the row brings up the rewards that are still waiting.
        if (isTouched) screen.Tap("Rewards");

        var rewards = screen["Rewards"].Children;
        // Scales are rounded, so a reward less than half grown counts as 0 and one nearly full as
        // 1.
        Assert.Equal([first, second, third], rewards.Take(3).Select(reward => MathF.Round(reward.LocalScale.X)));
        // The second reward keeps its full width in the row while it is still invisible, so
        // nothing shifts when it appears.
        Assert.Equal(100, rewards[1].LocalPosition.X - rewards[0].LocalPosition.X);
    }
}
