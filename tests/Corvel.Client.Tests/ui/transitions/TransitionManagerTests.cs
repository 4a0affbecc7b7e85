/*
 * Checks that TransitionManager covers a change of screens with a picture of the last one and
 * takes it away again. InitializeTransitionAsync takes the picture and StartTransitionAsync plays
 * the effect that removes it, so they are called in that order. The tests paint one full image
 * red, change it to blue beneath the picture and read the pixel in the middle: red means the
 * picture still covers, blue means it is gone.
 */
namespace Corvel.Client.Tests.UI;

public sealed class TransitionManagerTests : IDisposable
{
    static readonly Color Before = new(1, 0, 0, 1), After = new(0, 0, 1, 1);

    readonly ScreenWorld screens = new();
    readonly TransitionManager manager;
    readonly Image screen;

    public TransitionManagerTests()
    {
        manager = TransitionManager.Create(screens.Connector, screens.Machine);
        screens.Services.Inject(manager);
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        screen = SceneObject.Create("Screen", canvas).Add<Image>();
        // The image has to fill the canvas, as the tests judge by the one pixel in its middle.
        screen.Rectangle.Stretch();
        screen.Color = Before;
    }

    public void Dispose() => screens.Dispose();

    public static TheoryData<Transition> Effects => [new FadeTransition(), new ImageMaskTransition(), new WindTransition(), new WindTransition { UseCurvedWind = true }];

    [Theory]
    [MemberData(nameof(Effects))]
    public void TheLastScreenStaysUntilTheNextOneStandsAndThenGivesWay(Transition effect)
    {
        ScreenWorld.Run(manager.InitializeTransitionAsync(null, null, effect, screenshot: true));
        // The image is repainted after the picture was taken, so red in the next check can come
        // from the picture alone.
        screen.Color = After;
        Assert.Equal(Before, Middle());

        ScreenWorld.Run(manager.StartTransitionAsync(null, null, screenshot: false));
        Assert.Equal(After, Middle());
    }

    [Fact]
    public void AnEffectThatRunsIsNotDisturbedAndDoesNotComeAgain()
    {
        ScreenWorld.Run(manager.InitializeTransitionAsync(null, null, new WindTransition(), screenshot: true));
        // Not awaited, so that the effect is still under way when the second call comes.
        var running = manager.StartTransitionAsync(null, null, screenshot: false);
        Loop.Step(.05f);
        // The second call returns with a warning and leaves the first task running; it neither
        // restarts nor ends the effect.
        ScreenWorld.Run(manager.StartTransitionAsync(null, null, screenshot: false));
        Assert.False(running.IsCompleted);
        Assert.Contains("Warn: Transition already running", screens.Log.Entries);

        ScreenWorld.Run(running);
        // The effect has used up what was prepared, so a further start has nothing to do and is
        // complete at once.
        Assert.True(manager.StartTransitionAsync(null, null, screenshot: false).IsCompleted);
    }

    [Fact]
    public void AScreenThatNeverComesDoesNotLeaveTheLastOneOverEverything()
    {
        ScreenWorld.Run(manager.InitializeTransitionAsync(null, null, new FadeTransition(), screenshot: true));
        screen.Color = After;
        // Nobody starts the effect here. After four frames, .4 seconds, the picture still covers;
        // after two more, at .6 seconds, it has gone by itself.
        for (var frame = 0; frame < 4; frame++) Loop.Step(.1f);
        Assert.Equal(Before, Middle());
        for (var frame = 0; frame < 2; frame++) Loop.Step(.1f);
        Assert.Equal(After, Middle());
        Assert.True(manager.StartTransitionAsync(null, null, screenshot: false).IsCompleted);
    }

    [Fact]
    public void AWholeWalkEndsWithoutAPictureOfTheScreensBehind()
    {
        screens.Services.RegisterSingleton(new PlayerSession(content: ShippedContent.Load()).Player);
        BootstrapTransitions.Initialize(screens.Services, screens.Connector, screens.Machine);
        screens.Started().GoTo("MetaState", "StoryState");
        // Entering is left running, and the five frames make .1 seconds, early enough to find the
        // old picture still in front.
        var entering = screens.Machine.EnterAsync("MissionDetailsState");
        for (var frame = 0; frame < 5; frame++) Loop.Step(.02f);
        screen.Color = After;
        Assert.Equal(Before, Middle());

        ScreenWorld.Run(entering);
        Assert.Equal(After, Middle());
        // The walk back and a further change of screens must not leave an old picture behind
        // either.
        ScreenWorld.Run(screens.Machine.ExitAsync());
        screens.GoTo("MetaState", "RosterState");
        Assert.Equal(After, Middle());
    }

    static Color Middle()
    {
        // A picture 108 wide is 192 high at 9 to 16, so 54 and 96 are its middle.
        using var picture = Stage.Current.Photograph(108);
        return picture[54, 96];
    }
}
