/*
 * Walks the game's own screen graph and checks which states are stacked, which views are visible
 * and which scenes were loaded. Each test starts at the home screen in a fresh ScreenWorld, moves
 * with GoTo or with the machine's EnterAsync and ExitAsync, and compares the world's text
 * summaries. Stack names the top state first. ScreenWorld also acts as the scene manager, so a
 * test can make one scene load fail and see what remains.
 */
namespace Corvel.Client.Tests.App;

public sealed class ScreenGraphTests : IDisposable
{
    readonly ScreenWorld screens = new ScreenWorld().Started();

    public void Dispose() => screens.Dispose();

    [Fact]
    public void AWalkThroughTheGameShowsTheRightScreens()
    {
        Assert.Equal(("MetaState", "Meta"), (screens.Stack, screens.VisibleViews));

        screens.GoTo("MetaState", "StoryState");
        Assert.Equal("Story Bottom VerticalMenu ResourcesHud", screens.VisibleViews);

        ScreenWorld.Run(screens.Machine.EnterAsync("MissionDetailsState"));
        ScreenWorld.Run(screens.Machine.EnterAsync("TeamSelectionState"));
        // All four states stay on the stack, yet the top screen alone is visible; leaving it
        // brings MissionDetails back.
        Assert.Equal(("TeamSelectionState MissionDetailsState StoryState MetaState", "TeamSelection"), (screens.Stack, screens.VisibleViews));

        ScreenWorld.Run(screens.Machine.ExitAsync());
        Assert.Equal("MissionDetails", screens.VisibleViews);

        // The route names the whole stack it wants, so the states above MetaState are left before
        // RosterState is entered.
        screens.GoTo("MetaState", "RosterState");
        Assert.Equal(("RosterState MetaState", "Bottom Roster"), (screens.Stack, screens.VisibleViews));
        Assert.Empty(screens.Log.Errors);
    }

    [Fact]
    public void EveryScreenOpensOnTopOfTheStoryAndLeadsBack()
    {
        screens.GoTo("MetaState", "StoryState");
        var story = screens.VisibleViews;
        // Nodes without a view have nothing to compare, and the two excluded states already lie on
        // the stack.
        foreach (var node in screens.Connector.Graphs.SelectMany(graph => graph.Nodes).Where(node => node.EnterShow is not [] && node.Name is not ("MetaState" or "StoryState")))
        {
            ScreenWorld.Run(screens.Machine.EnterAsync(node.Name));
            // Both sides are sorted, because the order of the views does not matter here. The
            // story's own views must be hidden unless the node shows them too.
            Assert.Equal(node.EnterShow.Select(view => view.View).Order(), Views.Visible.Select(view => view.ViewName).Order());
            ScreenWorld.Run(screens.Machine.ExitAsync());
            Assert.Equal(story, screens.VisibleViews);
        }
    }

    [Fact]
    public void AScreenShowsItsValuesAnewWhenTheOneAboveItCloses()
    {
        screens.GoTo("MetaState", "StoryState");
        var story = ScreenWorld.Controller<ScreenWorld.NotingController>("Story");
        Assert.Equal(1, story.Resumed);

        // The route passes through EventHubState without resuming it, and the story below is not
        // resumed either, so the counts are 1 and 0.
        screens.GoTo("MetaState", "StoryState", "EventHubState", "TokenEventState");
        var hub = ScreenWorld.Controller<ScreenWorld.NotingController>("EventHub");
        Assert.Equal((1, 0), (story.Resumed, hub.Resumed));

        // The first exit uncovers the hub and resumes it; the second uncovers the story, whose
        // count goes from 1 to 2.
        ScreenWorld.Run(screens.Machine.ExitAsync());
        ScreenWorld.Run(screens.Machine.ExitAsync());
        Assert.Equal((2, 1), (story.Resumed, hub.Resumed));
    }

    [Fact]
    public void TheSceneOfTheBattleGoesWhenItsResultsAreShown()
    {
        screens.GoTo("MetaState", "CombatState");
        screens.GoTo("MetaState", "MissionResultsState");
        screens.GoTo("MetaState", "CombatState");
        Assert.Equal(["+Combat", "-Combat", "+Combat"], screens.SceneChanges);
    }

    [Fact]
    public void ASceneThatCouldNotBeLoadedIsTriedAgain()
    {
        // Holds for one load: LoadScene clears it as it fails, so the second GoTo succeeds without
        // a reset.
        screens.IsSceneMissing = true;
        Assert.Throws<InvalidDataException>(() => screens.GoTo("MetaState", "CombatState"));
        Assert.Equal("MetaState", screens.Stack);
        screens.GoTo("MetaState", "CombatState");
        Assert.Equal(("CombatState MetaState", "Combat"), (screens.Stack, screens.VisibleViews));
        // The failed load is not noted, which leaves a single entry.
        Assert.Equal(["+Combat"], screens.SceneChanges);
    }

    /// <summary>Only where the last screen has gone does the game begin anew, and the log says so.</summary>
    [Theory]
    [InlineData("Meta", false, "MetaState")]
    [InlineData("Story", true, "MetaState", "StoryState")]
    public void WhoeverChangesTheScreenHearsThatItDidNotCome(string view, bool isLost, params string[] place)
    {
        screens.GoTo(place);
        screens.IsSceneMissing = true;
        // From "Meta" the failure leaves the player where he was and logs no error. From "Story"
        // the route has already left that screen, and an error is logged.
        var change = ScreenWorld.Controller<DataContextViewController>(view).ChangeStateAsync(new("CombatState", CommandStateChangeType.Route, "MetaState/CombatState"));
        Assert.Throws<InvalidDataException>(() => ScreenWorld.Run(change));
        Assert.Equal(isLost, screens.Log.Errors.Any());
    }

    [Fact]
    public void FurtherTransitionsRunAfterTheOneOfTheGraphAndBackwardsOnTheWayOut()
    {
        var calls = new List<string>();
        screens.Connector.AddTransition("MetaState", "StoryState", new Noting("pair", calls));
        screens.Connector.AddTransitionTo("StoryState", new Noting("to", calls));
        screens.Connector.AddTransitionFrom("MetaState", new Noting("from", calls));
        screens.Connector.AddTransitionTo("RosterState", new Noting("once", calls));
        screens.Connector.AddOneTimeTransition("RosterState");

        screens.GoTo("MetaState", "StoryState");
        screens.GoTo("MetaState", "RosterState");
        screens.GoTo("MetaState", "BasementState");
        screens.GoTo("MetaState", "RosterState");
        // Registered as pair, to, from, but run as from, to, pair. The second walk adds "from" and
        // "once", the third "from"; the fourth goes to RosterState again and adds just "from",
        // because "once" was used up.
        Assert.Equal(["from", "to", "pair", "from", "once", "from", "from"], calls);

        calls.Clear();
        var compound = new CompoundStateTransition();
        compound.Add(new Noting("first", calls));
        compound.Add(new Noting("last", calls));
        // The way out runs the parts in reverse, so the last one added is undone first.
        ScreenWorld.Run(compound.ExitTransitionAsync(null, default));
        Assert.Equal(["last", "first"], calls);
    }

    /// <summary>
    /// Notes the same name on the way in and on the way out, so the list tells the order of the
    /// calls but not their direction.
    /// </summary>
    sealed class Noting(string name, List<string> calls) : DefaultStateTransition
    {
        public override Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) => Note();
        public override Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) => Note();

        Task Note()
        {
            calls.Add(name);
            return Task.CompletedTask;
        }
    }
}
