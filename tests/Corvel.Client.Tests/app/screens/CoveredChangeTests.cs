namespace Corvel.Client.Tests.App;

public sealed class CoveredChangeTests : IDisposable
{
    readonly ScreenWorld screens = new ScreenWorld().Started();
    readonly ScreensTransitionTracker tracker;
    readonly Image night;
    readonly List<string> calls = [];

    public CoveredChangeTests()
    {
        night = Resources.Load<SceneObject>("ui/transitions/Overlay")!.Copy().InChildren<Image>()!;
        var player = new PlayerSession(content: ShippedContent.Load()).Player;
        tracker = new(screens.Machine, player, screens.Log);
        screens.Services.RegisterSingleton(player).RegisterSingleton(tracker);
        ScreenWorld.Run(new TransitionStrategy(screens.Services, screens.Connector).ExecuteStrategyAsync(screens.Log, default));
    }

    public void Dispose() => screens.Dispose();

    [Theory]
    [InlineData("MissionDetailsState", 2)]
    [InlineData("StoryState", 1)]
    [InlineData("RosterState", 0)]
    public void GreatChangesAreCoveredAndTheStoryOnlyOnce(string state, int covered)
    {
        var times = 0;
        for (var i = 0; i < 2; i++)
        {
            var entering = screens.Machine.EnterAsync(state);
            var darkest = 0f;
            while (!entering.IsCompleted)
            {
                Loop.Step(.05f);
                darkest = Math.Max(darkest, night.Color.A);
            }
            if (darkest == 1) times++;
            ScreenWorld.Run(screens.Machine.ExitAsync());
            ScreenWorld.Run(Loop.Seconds(1.1));
            Assert.Equal(0, night.Color.A);
        }
        Assert.Equal(covered, times);
    }

    /// <summary>A slow machine needs a second for each.</summary>
    [Fact]
    public void TheCoverOpensWhenTheLastStepOfAWayHasLoaded()
    {
        foreach (var state in (string[])["RosterState", "MissionResultsState"]) screens.Connector.AddTransitionTo(state, new SlowTransition());
        ScreenWorld.Run(World.Find<TransitionOverlayManager>()!.CoverAsync(StateChangeType.Exit, "", ""));
        var way = screens.Machine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("RosterState").WithPath("MissionResultsState"));
        var waiting = night.Owner.Parent!.Find("Waiting")!;
        for (var time = 0f; !way.IsCompleted; time += .05f)
        {
            Assert.Equal(1, night.Color.A);
            if (time is < .4f or > .7f) Assert.Equal(time > .5f, waiting.ActiveSelf);
            Loop.Step(.05f);
        }
        Loop.Step(.05f);
        Assert.False(waiting.ActiveSelf, "Nobody waits any more.");
        ScreenWorld.Run(Loop.Seconds(1.1));
        Assert.Equal(0, night.Color.A);
    }

    [Fact]
    public void NobodyStaysInTheDarkWhenNoChangeFollows()
    {
        RedField();
        ScreenWorld.Run(World.Find<TransitionOverlayManager>()!.CoverAsync(StateChangeType.Exit, "", ""));
        ScreenWorld.Run(Loop.Seconds(1.1));
        Assert.Equal(1, Redness());
    }

    [Fact]
    public void TheFieldOfABattleStaysToBeSeenUntilTheNextScreenStands()
    {
        screens.Connector.AddTransitionTo("RosterState", new SlowTransition());
        var field = RedField();
        ScreenWorld.Run(World.Find<TransitionOverlayManager>()!.CoverAsync(StateChangeType.Exit, "", "", keepPicture: true));
        field.Destroy();
        var way = screens.Machine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("RosterState"));
        for (; !way.IsCompleted; Loop.Step(.05f)) Assert.Equal(1, Redness());
        ScreenWorld.Run(Loop.Seconds(1.1));
        Assert.Equal(0, Redness(), .2f);
    }

    static SceneObject RedField()
    {
        var field = SceneObject.Create("Field");
        field.Add<Canvas>();
        var red = SceneObject.Create("Red", field).Add<Image>();
        red.Rectangle.Stretch();
        red.Color = new(1, 0, 0);
        return field;
    }

    static float Redness()
    {
        using var picture = Stage.Current.Photograph(108);
        return picture[10, 10].R - picture[10, 10].B;
    }

    /// <summary>In place of the night, and no longer than that.</summary>
    [Fact]
    public void TheLightOfTheGateLiesOverTheWayThroughIt()
    {
        var (lit, frames) = (0, 0);
        for (var entering = screens.Machine.EnterAsync("PortalState"); !entering.IsCompleted; frames++)
        {
            Loop.Step(.05f);
            using var picture = Stage.Current.Photograph(108);
            if (MathF.Abs(picture[54, 96].B - .65f) < .01f) lit++;
            Assert.Equal(0, night.Color.A);
        }
        Assert.InRange(lit, 4, 20);
        Assert.InRange(frames, lit, 30);
        using var after = Stage.Current.Photograph(108);
        Assert.NotInRange(after[54, 96].B, .64f, .66f);
    }

    /// <summary>Behind the light, the fight would be seen once more before its results.</summary>
    [Fact]
    public void WhoPassesTheGateOnTheWayToResultsSeesNoLight()
    {
        for (var way = screens.Machine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("PortalState").WithPath("MissionResultsState")); !way.IsCompleted;)
        {
            Loop.Step(.05f);
            using var picture = Stage.Current.Photograph(108);
            Assert.NotInRange(picture[54, 96].B, .64f, .66f);
        }
    }

    [Fact]
    public void ScreensAreCalledWhenAChangeStartsAndWhenItIsComplete()
    {
        tracker.AddOnTransitionStartingAction(night, "", "RosterState", StateChangeType.Entry, () => calls.Add("starts"));
        tracker.AddOnTransitionCompletedAction(night, "MetaState", "RosterState", StateChangeType.Entry, () => calls.Add("once"), autoDestroy: true);
        tracker.AddOnTransitionAction(night, "", "DruskState", StateChangeType.Entry, () => calls.Add($"covered {night.Color.A}"));

        Visit("RosterState");
        Assert.Equal(["starts", "once"], calls);
        Visit("RosterState");
        Assert.Equal(["starts", "once", "starts"], calls);

        tracker.AddOnTransitionStartIgnoreAction("", "RosterState");
        Visit("RosterState");
        Assert.Equal(3, calls.Count);
        tracker.RemoveOnTransitionStartAction(night, "", "RosterState");
        Visit("RosterState");
        Assert.Equal(3, calls.Count);
    }

    sealed class SlowTransition : DefaultStateTransition
    {
        public override async Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) => await Loop.Seconds(1, cancellationToken);
    }

    void Visit(string state)
    {
        ScreenWorld.Run(screens.Machine.EnterAsync(state));
        ScreenWorld.Run(screens.Machine.ExitAsync());
        Loop.Step(.05f);
    }
}
