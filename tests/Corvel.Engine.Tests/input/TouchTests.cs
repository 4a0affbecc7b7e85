/*
 * Checks the way from fingers and keys to buttons, lists, sliders and text fields. The tests feed
 * Pointers.Current and then call Loop.Step, which lets the scene answer, so what happens between
 * two steps falls into one frame. Buttons made by AddButton write their names into heard, and the
 * order in that list is what most tests compare. Tap and Drag bundle the usual gestures; AddCanvas
 * and AddScrollView build what they act on.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class TouchTests : IDisposable
{
    /// <summary>
    /// The screen is taken as 1080 by 1920, one pixel to a canvas unit, so offsets from here are
    /// also offsets on a canvas.
    /// </summary>
    static readonly Vector2 Middle = new(540, 960);

    readonly World world = new();
    readonly List<string> heard = [];

    public void Dispose() => world.Dispose();

    SceneObject AddCanvas(int order, string layer = "Default")
    {
        var canvas = SceneObject.Create("Canvas").Add<Canvas>();
        (canvas.SortingOrder, canvas.SortingLayer) = (order, layer);
        return canvas.Owner;
    }

    /// <summary>A button of 200 by 200 units.</summary>
    Button AddButton(string name, SceneObject parent, Vector2 place = default)
    {
        var owner = SceneObject.Create(name, parent);
        (owner.Add<Rectangle>().SizeDelta, owner.Get<Rectangle>()!.AnchoredPosition) = (new(200), place);
        owner.Add<Image>();
        var button = owner.Add<Button>();
        button.Clicked.Add(() => heard.Add(name));
        return button;
    }

    /// <summary>
    /// Press, move and release all come before the first step, as with a very quick finger. The
    /// four steps afterwards leave time for the click to be carried out.
    /// </summary>
    void Tap(Vector2 from, Vector2? to = null)
    {
        Pointers.Current.Press(from);
        if (to is { } end) Pointers.Current.Move(end);
        Pointers.Current.Release(to ?? from);
        for (var i = 0; i < 4; i++) Loop.Step(.016f);
    }

    [Fact]
    public void TheTopmostCanvasGetsTheTouch()
    {
        AddButton("above", AddCanvas(2));
        AddButton("below", AddCanvas(1));
        AddButton("layer", AddCanvas(-3, "UI"), new(150, 0));

        Tap(Middle);
        // At 90 to the right both above, which reaches to 100, and layer, which begins at 50, are
        // hit. The layer UI counts before the order, so -3 wins.
        Tap(Middle + new Vector2(90, 0));

        Assert.Equal(["above", "layer"], heard);
    }

    /// <summary>
    /// A second click on the same spot is dropped after .3 seconds but counts after .6. One that
    /// lands 50 pixels away counts even after .1, since it is no double click.
    /// </summary>
    [Theory]
    [InlineData(0, .3f, "page")]
    [InlineData(0, .6f, "page page")]
    [InlineData(50, .1f, "page page")]
    public void TheSecondHalfOfADoubleClickMeansWhatWasThere(float way, float pause, string expected)
    {
        var page = AddButton("page", AddCanvas(0));
        page.Clicked.Add(Pointers.Current.LetSecondClickPass);
        Tap(Middle);
        Loop.Step(pause);
        Tap(Middle + new Vector2(way, 0));
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void WhatCameUpUnderAFingerIsNotClickedAndDoesNotSink()
    {
        var button = AddButton("window", AddCanvas(0));
        // The first Press takes five steps of .016, .08 seconds in all, and so ends before the .1
        // are over. The longer step after it goes past that time.
        Pointers.Current.NoClicksBefore = Time.UnscaledNow + .1;
        Assert.Equal(0, Press());
        Assert.Empty(heard);

        Loop.Step(.1f);
        Assert.NotEqual(0, Press());
        Assert.Equal(["window"], heard);

        float Press()
        {
            Pointers.Current.Press(Middle);
            Loop.Step(.016f);
            // Read while the finger is still down, since a button sinks only under a press.
            var sunk = button.Sink;
            Tap(Middle);
            return sunk;
        }
    }

    [Fact]
    public void AFingerThatComesBackInTheSameFrameClicksAgain()
    {
        using var log = new LogCapture();
        AddButton("button", AddCanvas(0));
        Pointers.Current.Press(Middle);
        Loop.Step(.016f);
        // From here on everything falls into one frame: the release, a stray move of the lifted
        // finger, and a whole second tap. Both clicks must arrive, with nothing logged.
        Pointers.Current.Release(Middle);
        Pointers.Current.Move(Middle + Vector2.One);
        Tap(Middle);

        Assert.Equal(["button", "button"], heard);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void AFingerThatWasThereBeforeItsButtonAnswersClicksItAllTheSame()
    {
        var canvas = AddCanvas(0);
        AddButton("button", canvas);
        canvas.Get<Canvas>()!.TakesInput = false;
        Pointers.Current.Press(Middle);
        Loop.Step(.016f);
        canvas.Get<Canvas>()!.TakesInput = true;
        // The canvas took no input when the finger came down, so the press has to be repeated now,
        // while the finger is still there. After the release it would be too late.
        Pointers.Current.PressAnew();
        Pointers.Current.Release(Middle);
        Loop.Step(.016f);
        Assert.Equal(["button"], heard);
    }

    [Fact]
    public void MasksGroupsAndSwitchesKeepTouchesAway()
    {
        var canvas = AddCanvas(0);
        AddButton("behind", canvas);
        var window = SceneObject.Create("Window", canvas);
        window.Add<Rectangle>().SizeDelta = new(200, 50);
        window.Add<Mask>();
        var group = window.Add<CanvasGroup>();
        AddButton("inside", window);

        // The window is 50 high and its mask cuts off the button inside at 25 from the middle. At
        // 80 the touch therefore goes to the button behind.
        Tap(Middle + new Vector2(0, 80));
        Tap(Middle);
        // A group that is not interactable still catches the touch, so nobody hears this tap. Only
        // when it no longer blocks input does the button behind get the next one.
        group.Interactable = false;
        Tap(Middle);
        group.BlocksInput = false;
        Tap(Middle);

        Assert.Equal(["behind", "inside", "behind"], heard);
    }

    [Fact]
    public void WhatHasShrunkToNothingIsInNobodysWay()
    {
        var canvas = AddCanvas(0);
        AddButton("below", canvas);
        // It was added last and would lie on top, but at scale zero it covers no point.
        AddButton("shrunk", canvas).Owner.LocalScale = Vector3.Zero;
        Tap(Middle);
        Assert.Equal(["below"], heard);
    }

    [Fact]
    public void AButtonForgivesASmallSlipButNotLeaving()
    {
        AddButton("button", AddCanvas(0));

        // The button reaches 100 from the middle: 60 is still on it, 160 is not.
        Tap(Middle, Middle + new Vector2(60, 0));
        Tap(Middle, Middle + new Vector2(160, 0));

        Assert.Equal(["button"], heard);
    }

    [Fact]
    public void DraggingAListClicksNothingAndStopsAtItsEnds()
    {
        var canvas = AddCanvas(0);
        var view = SceneObject.Create("View", canvas);
        view.Add<Rectangle>().SizeDelta = new(200, 400);
        view.Add<Image>();
        var scroll = view.Add<ScrollView>();
        var content = SceneObject.Create("Content", view).Add<Rectangle>();
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.SizeDelta) = (new(0, 1), new(0, 1), new(0, 1), new(200, 1000));
        scroll.Content = content;
        // The content's centre is 500 below its upper edge, so 400 up puts the row 100 below that
        // edge. With the list at its top, that is 100 above the middle of the screen, where the
        // drag starts and the last tap lands.
        AddButton("row", content.Owner, new(0, 400));

        Tap(Middle + new Vector2(0, 100), Middle + new Vector2(0, 200));
        Assert.Equal(100, content.AnchoredPosition.Y, 1);
        Assert.Empty(heard);
        // Of 1000 units 400 are visible, which leaves 600 to scroll. The position counts from 1 at
        // the top to 0 at the bottom.
        Assert.Equal(1 - 100 / 600f, scroll.NormalizedPosition.Y, 3);

        Pointers.Current.Turn(Middle, -100);
        // These 3.2 seconds let the list come to rest, exactly at its end and not beyond.
        for (var i = 0; i < 200; i++) Loop.Step(.016f);
        Assert.Equal((600f, 0f), (content.AnchoredPosition.Y, scroll.NormalizedPosition.Y));

        scroll.NormalizedPosition = new(0, 1);
        Tap(Middle + new Vector2(0, 100));
        Assert.Equal(["row"], heard);
    }

    /// <summary>
    /// The drag goes to the view that scrolls along its longer side. In the last case 100 up beats
    /// 90 to the left, and the shelf must not move at all.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 100, 0)]
    [InlineData(-100, 0, 0, -100)]
    [InlineData(-90, 100, 100, 0)]
    public void ADragMovesWhatRunsItsWay(float wayX, float wayY, float pageMoves, float shelfMoves)
    {
        var page = AddScrollView(AddCanvas(0), vertical: true);
        var shelf = AddScrollView(page.Content!.Owner, vertical: false);
        // Lifts the shelf to the middle of the page's view, under the finger.
        shelf.View.AnchoredPosition = new(0, 300);
        var (pageBefore, shelfBefore) = (page.Content.AnchoredPosition.Y, shelf.Content!.AnchoredPosition.X);

        Drag(new(wayX, wayY));

        Assert.Equal((pageMoves, shelfMoves), (page.Content.AnchoredPosition.Y - pageBefore, shelf.Content.AnchoredPosition.X - shelfBefore));
    }

    [Fact]
    public void WhoScrollsAPageByASliderLeavesItsValue()
    {
        var page = AddScrollView(AddCanvas(0), vertical: true);
        var owner = SceneObject.Create("Slider", page.Content!.Owner);
        (owner.Add<Rectangle>().SizeDelta, owner.Get<Rectangle>()!.AnchoredPosition) = (new(300), new(0, 300));
        owner.Add<Image>();
        var slider = owner.Add<Slider>();
        slider.Knob = SceneObject.Create("Knob", owner).Add<Rectangle>();

        Drag(new(0, 100));
        Assert.Equal((100, 0), (page.Content.AnchoredPosition.Y, slider.Value));
        Drag(new(75, 0));
        // The value follows where the finger is, not how far it went: the slider is 300 wide, and
        // 75 right of its middle is 225 / 300. The page has moved by 100, but the slider still
        // lies under the finger.
        Assert.Equal(.75f, slider.Value, 3);
    }

    void Drag(Vector2 way)
    {
        Pointers.Current.Press(Middle);
        Pointers.Current.Move(Middle + way);
        for (var i = 0; i < 3; i++) Loop.Step(.016f);
        Pointers.Current.Release(Middle + way);
        // A step of no length handles the release without letting time pass, so the positions can
        // be compared exactly.
        Loop.Step(0);
    }

    static ScrollView AddScrollView(SceneObject parent, bool vertical)
    {
        var view = SceneObject.Create("View", parent);
        view.Add<Rectangle>().SizeDelta = new(400);
        view.Add<Image>();
        var scroll = view.Add<ScrollView>();
        (scroll.Vertical, scroll.Horizontal) = (vertical, !vertical);
        var content = SceneObject.Create("Content", view).Add<Rectangle>();
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.SizeDelta) = (new(0, 1), new(0, 1), new(0, 1), vertical ? new(400, 1000) : new(1000, 400));
        scroll.Content = content;
        return scroll;
    }

    [Fact]
    public void TwoFingersHoldTwoButtonsAtOnce()
    {
        var canvas = AddCanvas(0);
        AddButton("left", canvas, new(-200, 0));
        AddButton("right", canvas, new(200, 0));
        Pointers.Current.Press(Middle - new Vector2(200, 0));
        Loop.Step(.016f);
        // The first finger is still down. Each release must click the button its own finger
        // pressed.
        Pointers.Current.Press(Middle + new Vector2(200, 0), finger: 1);
        Loop.Step(.016f);
        Pointers.Current.Release(Middle - new Vector2(200, 0));
        Pointers.Current.Release(Middle + new Vector2(200, 0), finger: 1);
        Loop.Step(.016f);
        Assert.Equal(["left", "right"], heard);
    }

    [Fact]
    public void ATouchThatCameAndWentBetweenTwoFramesIsSeen()
    {
        // Both calls come before any step, yet the touch must show its beginning and its end, once
        // each, over the next frames.
        Pointers.Current.Press(Middle, finger: 3);
        Pointers.Current.Release(Middle, finger: 3);
        var phases = new List<TouchPhase>();
        for (var i = 0; i < 4; i++)
        {
            Loop.Step(.016f);
            phases.AddRange(Input.Touches.Select(touch => touch.Phase));
        }

        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
    }

    [Fact]
    public void AFieldTakesWhatFitsAndLeavesTheRestOfTheKeys()
    {
        var canvas = AddCanvas(0);
        var owner = SceneObject.Create("Field", canvas);
        owner.Add<Rectangle>().SizeDelta = new(400, 100);
        owner.Add<Image>();
        var field = owner.Add<InputField>();
        field.Label = SceneObject.Create("Label", owner).Add<Text>();
        field.MaxLength = 6;
        field.Ended += heard.Add;
        var back = 0;
        Pointers.Current.Back += () => back++;

        Tap(Middle);
        Assert.True(field.IsFocused);
        Write("lamp😀😀");
        // The length counts UTF-16 units: lamp takes 4 and each face 2, so the second would make
        // 8. It is left out whole and not cut in half.
        Assert.Equal("lamp😀", field.Value);
        Press(new(Key.Backspace), new(Key.Home));
        Write("a\n");
        // Backspace removed the whole face, Home went to the front, and the line break was not
        // taken into the value.
        Assert.Equal("alamp", field.Value);
        // Selects and cuts everything, then pastes it twice. The first paste brings 5 letters, and
        // the second has room for one only.
        Press(new(Key.A, Control: true), new(Key.X, Control: true), new(Key.V, Control: true), new(Key.V, Control: true));
        Assert.Equal("alampa", field.Value);
        // The first Back ends the input and raises Ended. Only the second, with no field focused,
        // reaches the Back event, so it is counted once.
        Press(new KeyPress(Key.Back));
        Press(new KeyPress(Key.Back));

        Assert.Equal((false, 1), (field.IsFocused, back));
        Assert.Equal(["alampa"], heard);

        void Write(string text)
        {
            Pointers.Current.Type(text);
            Loop.Step(.016f);
        }

        static void Press(params KeyPress[] keys)
        {
            foreach (var key in keys) Pointers.Current.KeyDown(key);
            Loop.Step(.016f);
        }
    }
}
