/*
 * Checks the bindings that carry a view model's value to texts, switches, colours, fills and
 * pictures. A test shows one object named "It" with the binding under test, changes box.Value, and
 * reads the component beside the binding. Plain values arrive at once through the box's change
 * event, while animated and loaded ones need screen.Step to move on. For pictures, SlowResources
 * replaces the resource service so that a test decides when and in which order loads end.
 */
namespace Corvel.Client.Tests.UI.Binding;

using System.Numerics;

public sealed class ValueBindingTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Box box = new();

    public ValueBindingTests()
    {
        // Both drawings are installed under their file names and later asked for without the
        // extension, as "lamp" and "wick".
        screen.Install("lamp.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><rect width="9" height="9" /></svg>""");
        screen.Install("wick.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><rect width="2" height="9" /></svg>""");
    }

    public void Dispose() => screen.Dispose();

    /// <summary>An object called "It" that carries the components, beside two others.</summary>
    SceneObject Show(string components, object? value)
    {
        // The value is set before the screen is built, so a binding already finds it when it is
        // first shown.
        box.Value = value;
        var root = screen.Show($"""
            <Object><DataContext AssociatedViewModelType="Box" />
              <Object name="It">{components}</Object><Object name="A" /><Object name="B" />
            </Object>
            """, box);
        return root.Find("It")!;
    }

    /// <summary>
    /// The box goes from 3 to 4 after the text was shown. An immutable binding keeps the 3 it read
    /// first. With useStringFormat the text that stood there before serves as the format.
    /// </summary>
    [Theory]
    [InlineData("<Text /><TextFieldBinding AssociatedMember='Value' />", "4")]
    [InlineData("<Text value='{0} left' /><TextFieldBinding AssociatedMember='Value' useStringFormat='true' />", "4 left")]
    [InlineData("<Text /><TextFieldBinding AssociatedMember='Value' immutableBinding='true' />", "3")]
    public void ATextShowsItsValue(string components, string expected)
    {
        var text = Show(components, 3).Get<Text>()!;
        box.Value = 4;
        Assert.Equal(expected, text.Value);
    }

    [Theory]
    [InlineData("SetActiveBinding")]
    [InlineData("SceneObjectStateBinding")]
    [InlineData("SetInteractableBinding")]
    [InlineData("CanvasEnabledBinding")]
    [InlineData("EnableScrollRectBinding")]
    public void SwitchesFollowTheirValue(string binding)
    {
        // The object carries all the components that the five bindings can switch. State is true
        // only while all four properties are on, so whichever one a binding turns off shows up,
        // and a single test body serves for each row.
        var it = Show($"<Button /><Canvas /><ScrollView /><{binding} AssociatedMember='Value' />", true);
        Assert.True(State());
        box.Value = false;
        Assert.False(State());
        // A binding that has just deactivated its own object must still hear this change, or the
        // object could never come back.
        box.Value = true;
        Assert.True(State());

        bool State() => it.ActiveSelf && it.Get<Button>()!.Interactable && it.Get<Canvas>()!.Enabled && it.Get<ScrollView>()!.Enabled;
    }

    public sealed record Growth(FixedPoint Now, FixedPoint Next);

    /// <summary>
    /// Only a step to another whole number counts as a change. From 6.1 to 6.8 the whole part stays
    /// 6, so the text is neither green nor red, although the value has grown.
    /// </summary>
    [Theory]
    [InlineData(6, 7, "green")]
    [InlineData(31, 1, "red")]
    [InlineData(6, 6, "neither")]
    [InlineData(6.1, 6.8, "neither")]
    public void AChangeIsGreenWhenItIsAGainAndRedWhenItIsALoss(double now, double next, string expected)
    {
        var color = Show("<Text /><ChangeBinding before='Value.Now' associatedMember='Value.Next' />", new Growth(now, next)).Get<Text>()!.Color;
        // The colour is judged by its leading channel and not by an exact shade, so the shades can
        // be adjusted without breaking the test. Red must be more than twice as strong as green,
        // which keeps white and yellow out.
        Assert.Equal(expected, color.G > color.R ? "green" : color.R > 2 * color.G ? "red" : "neither");
    }

    /// <summary>
    /// The value is true, so with invertBool the object must end up inactive.
    /// </summary>
    [Fact]
    public void SwitchesCanBeTurnedRound() => Assert.False(Show("<SetActiveBinding AssociatedMember='Value' invertBool='true' />", true).ActiveSelf);

    /// <summary>
    /// The first frame still shows the old number. The next four frames bring 71 of the 100, and
    /// the four after them have only 29 left to add.
    /// </summary>
    [Fact]
    public void ANumberCountsUpQuicklyAndThenSlowly()
    {
        var text = Show("<Text /><AnimatedTextFieldBinding AssociatedMember='Value' />", 0L).Get<Text>()!;
        box.Value = 100L;

        screen.Step(.1f);
        Assert.Equal("0", text.Value);
        screen.Step(.1f, frames: 4);
        Assert.Equal("71", text.Value);
        screen.Step(.1f, frames: 4);
        Assert.Equal("100", text.Value);
    }

    /// <summary>
    /// A paused counter holds its old number for 30 seconds at least. Within two more it gives up
    /// waiting, logs one error and runs to the end by itself.
    /// </summary>
    [Fact]
    public void ANumberThatWaitsForRewardsGoesOnWhenTheyArriveOrNeverCome()
    {
        var counter = Show("<Text /><AnimatedTextFieldBinding AssociatedMember='Value' />", 0L).Get<AnimatedTextFieldBinding>()!;
        counter.PauseAnimate();
        // This is 2^53 - 1, up to which a double still holds every whole number. The final text
        // must match to the last digit, which a float on the way would spoil.
        box.Value = long.MaxValue / 1024;
        screen.Step(1, frames: 30);
        Assert.Equal("0", counter.Get<Text>()!.Value);

        screen.Step(1, frames: 2);

        Assert.Equal($"{long.MaxValue / 1024}", counter.Get<Text>()!.Value);
        Assert.Single(screen.Log.Errors);
    }

    /// <summary>
    /// A float, a double and a FixedPoint are all taken as the fraction they hold. The int 1 is
    /// expected to give a fill of 0, not a full image.
    /// </summary>
    public static TheoryData<object, float> Fills => new() { { .5f, .5f }, { .25, .25f }, { new FixedPoint(.75), .75f }, { 1, 0 } };

    [Theory]
    [MemberData(nameof(Fills))]
    public void AnImageIsFilledByNumbersOfAnyKind(object value, float expected) =>
        Assert.Equal(expected, Show("<Image /><ImageFillBinding AssociatedMember='Value' />", value).Get<Image>()!.FillAmount);

    [Fact]
    public void AnImageCannotBeFilledBeyondItsEdge()
    {
        // The value is just past the upper end of the range 0 to 1, and the error in the log names
        // it.
        Show("<Image /><ImageFillBinding AssociatedMember='Value' />", 1.01f);
        Assert.Contains("1.01) was not between 0 and 1", screen.Log.Errors.First());
    }

    /// <summary>
    /// R has a group with A, G has one with A and B, and B has none. That last row shows what
    /// happens when no group matches the value.
    /// </summary>
    [Theory]
    [InlineData(FactionColor.R, true, false)]
    [InlineData(FactionColor.G, true, true)]
    [InlineData(FactionColor.B, false, false)]
    public void ANameChoosesWhatShows(FactionColor value, bool a, bool b)
    {
        const string groups = """
            <Item enumValue='R'><ShowTargets><Item>A</Item></ShowTargets></Item>
            <Item enumValue='G'><ShowTargets><Item>A</Item><Item>B</Item></ShowTargets></Item>
            """;
        var root = Show($"<EnumToggleBinding AssociatedMember='Value'><BindingGroups>{groups}</BindingGroups></EnumToggleBinding>", value).Parent!;
        Assert.Equal((a, b), (root.Find("A")!.ActiveSelf, root.Find("B")!.ActiveSelf));

        root = Show($"""
            <CorvelEnumToggleBinding AssociatedMember='Value'><DefaultTargets><Item>B</Item></DefaultTargets><EnumValueBindings>{groups}</EnumValueBindings></CorvelEnumToggleBinding>
            """, value).Parent!;
        // The second binding differs only in its default target. When no group matches, A is off
        // and B is shown instead, which is what b || !a says: for the value B it gives (false,
        // true).
        Assert.Equal((a, b || !a), (root.Find("A")!.ActiveSelf, root.Find("B")!.ActiveSelf));
    }

    /// <summary>
    /// The group fades in to maxAlpha, not to 1. On the way out it refuses input from the first
    /// frame, while it can still be seen.
    /// </summary>
    [Fact]
    public void AGroupFadesAndAnswersOnlyWhenItIsWanted()
    {
        var group = Show("<CanvasGroup /><FadeInOutBinding AssociatedMember='Value' maxAlpha='.5' />", true).Get<CanvasGroup>()!;
        screen.Step(.1f, frames: 5);
        Assert.Equal((.5f, true), (group.Alpha, group.BlocksInput));

        box.Value = false;
        screen.Step(.1f);
        Assert.InRange(group.Alpha, .01f, .49f);
        Assert.False(group.Interactable);
    }

    [Fact]
    public void APictureIsFoundByItsPath()
    {
        var image = Show("<Image /><ImageBinding AssociatedMember='Value' />", "lamp").Get<Image>()!;
        Assert.NotNull(image.Sprite);

        // No such picture is installed. The image is switched off, so the lamp shown before
        // doesn't stay on the screen.
        box.Value = "nobody drew this";
        Assert.False(image.Enabled);
    }

    /// <summary>Delivers pictures when the test says so.</summary>
    sealed class SlowResources : IResourceService
    {
        /// <summary>
        /// Keyed by path. An entry exists once the binding has asked for that path, so a test must
        /// change the value first and can then end the load with a result or an exception.
        /// </summary>
        public Dictionary<string, TaskCompletionSource<object?>> Loads { get; } = [];
        public List<object> Released { get; } = [];

        /// <summary>
        /// The token isn't looked at. A load that the binding no longer wants can still deliver,
        /// and that is the case these tests need.
        /// </summary>
        public async Task<T?> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class =>
            (T?)await (Loads[path] = new()).Task;

        public void ReleaseResource(object resource, Component? owner) => Released.Add(resource);

        /// <summary>
        /// The loader is built on this service, so what it loads and releases ends up in Loads and
        /// Released.
        /// </summary>
        public IResourceLoader<T> CreateResourceLoader<T>() where T : class => new LocalResourceLoader<T>(this);

        public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) => throw new NotSupportedException();

        public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, CancellationToken token) =>
            throw new NotSupportedException();
    }

    [Fact]
    public void TheLastPictureAskedForShowsWhateverArrivesLast()
    {
        var resources = new SlowResources();
        // Must come before Show, so that the binding finds this service when it is created.
        screen.Services.RegisterSingleton<IResourceService>(resources);
        // Two real sprites to tell apart. The paths "first" and "second" used below are only keys
        // into Loads and needn't exist as pictures.
        var (first, second) = (Resources.Load<Sprite>("lamp")!, Resources.Load<Sprite>("wick")!);
        var it = Show("<Image /><ImageBinding AssociatedMember='Value' placeholderObject='A' />", "first");
        var (image, placeholder) = (it.Get<Image>()!, it.Parent!.Find("A")!);
        // While the load is pending the placeholder takes the place of the image.
        Assert.Equal((false, true), (image.Enabled, placeholder.ActiveSelf));

        box.Value = "second";
        // The answers come in the wrong order: the outdated picture arrives last and must not
        // replace the newer one.
        resources.Loads["second"].SetResult(second);
        resources.Loads["first"].SetResult(first);
        screen.Step(.016f);

        Assert.Same(second, image.Sprite);
        Assert.Equal((true, false), (image.Enabled, placeholder.ActiveSelf));
        // The late picture was never shown but was still handed out, so it has to be given back.
        // The one on show is released only when its object is destroyed.
        Assert.Equal([first], resources.Released);

        it.DestroyNow();
        Assert.Equal([first, second], resources.Released);
    }

    /// <summary>
    /// An object that is used again for another value must not keep the old picture. When the new
    /// load fails, the image goes off and the lamp is released.
    /// </summary>
    [Fact]
    public void APictureThatIsMissingLeavesNoneOfTheRowBefore()
    {
        var resources = new SlowResources();
        screen.Services.RegisterSingleton<IResourceService>(resources);
        var lamp = Resources.Load<Sprite>("lamp")!;
        var image = Show("<Image /><ImageBinding AssociatedMember='Value' />", "lamp").Get<Image>()!;
        resources.Loads["lamp"].SetResult(lamp);
        screen.Step(.016f);
        Assert.Same(lamp, image.Sprite);

        box.Value = "lost";
        resources.Loads["lost"].SetException(new FileNotFoundException());
        screen.Step(.016f);

        Assert.False(image.Enabled);
        Assert.Equal([lamp], resources.Released);
    }
}
