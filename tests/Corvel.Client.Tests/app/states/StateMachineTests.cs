/*
 * Pins down how the StateMachine enters, switches, exits, visits, routes and dismantles, by
 * comparing the calls that RecordingStates writes down. Most tests get a started machine from
 * Build, with A at the bottom and the named states reachable by wildcard; tests that need routes
 * or a larger graph declare them first and start the machine themselves. The first letter of an id
 * matters, since ids from N on, and those beginning with "Box", are nested above the current
 * state. The recorded calls finish at once unless a test delays or fails them, so no frames are
 * stepped here.
 */
namespace Corvel.Client.Tests.App;

public sealed class StateMachineTests
{
    static async Task<RecordingStates> Build(params string[] wildcards)
    {
        var states = new RecordingStates("A");
        // Wildcards are declared before the start and can be reached without a transition from a
        // particular state.
        foreach (var id in wildcards) states.Machine.WithWildcardTransition(states[id]);
        return await states.Started();
    }

    [Theory]
    [InlineData("enter", """
        EnterState A>N, RoutingCompleted A>N, prepare N, load N, N.Enter, N.Prepare, N.Initialize,
        TransitionStarting Entry A>N, show N, TransitionCompleted Entry A>N, N.Start
        """)]
    [InlineData("switch", """
        A.Finalize, EnterState A>B, RoutingCompleted A>B, prepare B, switch B, A.Exit, B.Enter, B.Prepare, B.Initialize,
        TransitionStarting Switch A>B, turn >B, TransitionCompleted Switch A>B, B.Start
        """)]
    [InlineData("exit", """
        N.Finalize, ExitState N>A, TransitionStarting Exit N>A, hide N, TransitionCompleted Exit N>A,
        N.Exit, N.Unload, unload N, RoutingCompleted N>A
        """)]
    public async Task EveryChangeCallsItsPartiesInOrder(string change, string expected)
    {
        var states = await Build("B", "N");
        if (change == "enter") await states.Machine.EnterAsync("N");
        if (change == "switch") await states.Machine.SwitchAsync("B");
        if (change == "exit")
        {
            await states.Machine.EnterAsync("N");
            // Drops the calls of the entry, so that the exit alone is compared.
            states.Calls.Clear();
            await states.Machine.ExitAsync();
        }
        // The expected text breaks its lines after a comma; turning each line break into a space
        // gives the same ", " that Join puts between the calls.
        Assert.Equal(expected.ReplaceLineEndings(" "), string.Join(", ", states.Calls));
    }

    [Fact]
    public async Task AContainerIsShownAndLeftTogetherWithTheStateInside()
    {
        var states = await Build("Box", "N");
        // Must be set before Box is entered, because the container runs it during its own entry.
        states.OnStart["Box"] = () => states.Machine.EnterAsync("N");
        await states.Machine.EnterAsync("Box");
        Assert.Equal("N Box A", states.Stack);
        // The list has no TransitionStarting for A>Box: the event comes for the state inside,
        // after the container has been shown.
        Assert.Equal(["show Box", "TransitionStarting Entry Box>N", "show N"],
            states.Calls.Where(call => call.StartsWith("show") || call.StartsWith("TransitionStarting")));

        // One exit leaves N and the container around it, and the result counts both.
        Assert.Equal(2, await states.Machine.ExitAsync());
        Assert.Equal("A", states.Stack);
    }

    /// <summary>Both visits have one page. Whoever only passes by needs nothing on it.</summary>
    [Theory]
    [InlineData(false, "first")]
    [InlineData(true, "second")]
    public async Task AStateThatAlsoLayAboveItselfShowsItsFirstDataAgain(bool passes, string shown)
    {
        var states = await Build("N", "P");
        await states.Machine.EnterAsync("N", "first");
        await states.Machine.EnterAsync("P");
        await states.Machine.EnterAsync("N", "second");
        await states.Machine.ExitAsync();
        // After the first exit the stack is "P N A". Leaving P makes N the top state again, so it
        // is prepared anew with "first". The route to A passes the lower N without preparing it,
        // and the last context still holds "second".
        if (passes) await states.Machine.GoToStateAsync(new StateRouting().WithPath("A"));
        else await states.Machine.ExitAsync();
        Assert.Equal(shown, states.Contexts["N"].Data);
    }

    [Theory]
    [InlineData("N.Enter")]
    [InlineData("N.Initialize")]
    [InlineData("show N")]
    public async Task AFailedEntryLeavesNothingBehind(string failure)
    {
        var states = await Build("N");
        states.FailAt = failure;
        await Assert.ThrowsAsync<InvalidDataException>(() => states.Machine.EnterAsync("N"));
        Assert.Equal("A", states.Stack);
        // Wherever the entry breaks off, the presentation already loaded is unloaded last. The
        // machine is then free again, and the same entry succeeds once the failure is reset.
        Assert.Equal("unload N", states.Calls[^1]);
        Assert.False(states.Machine.ChangingState);

        states.FailAt = null;
        await states.Machine.EnterAsync("N");
        Assert.Equal("N A", states.Stack);
    }

    [Fact]
    public async Task AfterAFailedSwitchTheNewStateCanStillBeLeft()
    {
        var states = await Build("B");
        states.FailAt = "B.Initialize";
        await Assert.ThrowsAsync<InvalidDataException>(() => states.Machine.SwitchAsync("B"));
        // The failure is still set, but going back to A does not initialize B, so this switch gets
        // through.
        await states.Machine.SwitchAsync("A");
        Assert.Equal("A", states.Stack);
    }

    [Fact]
    public async Task AStateWhoseExitFailsIsGoneAllTheSame()
    {
        var states = await Build("N");
        await states.Machine.EnterAsync("N");
        states.FailAt = "hide N";
        await Assert.ThrowsAsync<InvalidDataException>(() => states.Machine.ExitAsync());
        Assert.Equal("A", states.Stack);
        // The exception from hiding reaches the caller only after the remaining steps of the exit
        // have run.
        Assert.Equal(["hide N", "N.Exit", "N.Unload", "unload N"], states.Calls.TakeLast(4));
    }

    [Fact]
    public async Task AVisitorGetsTheResultEvenWhenItComesEarly()
    {
        var states = await Build("N", "Q");
        // The result comes while N is starting, before VisitAsync has handed its task to the
        // caller, and must not be lost.
        states.OnStart["N"] = () => states.Contexts["N"].ReturnAsync("early");
        Assert.Equal("early", await states.Machine.VisitAsync("N", null, exitOnResult: true));
        Assert.Equal("A", states.Stack);

        // Not awaited here, because the task ends with the answer given below. Q has been prepared
        // by the time the call returns, so its context can be read at once.
        var visit = states.Machine.VisitAsync("Q", "question", exitOnResult: true);
        Assert.Equal("question", states.Contexts["Q"].Data);
        // A plain exit is refused while a visitor waits for a result.
        await Assert.ThrowsAsync<InvalidOperationException>(() => states.Machine.ExitAsync());
        await states.Contexts["Q"].ReturnAsync("answer");
        Assert.Equal("answer", await visit);
    }

    [Fact]
    public async Task DataComesFromTheCallerOrFromTheStateBelow()
    {
        var states = await Build("N", "P", "Q");
        await states.Machine.EnterAsync("N");
        // An explicit null counts as data and is passed on as null, whereas N was entered without
        // an argument and gets "from A" from the state below.
        await states.Machine.EnterAsync("P", null);
        Assert.Equal(("from A", null), (states.Contexts["N"].Data, states.Contexts["P"].Data));
    }

    [Fact]
    public async Task ARouteLeavesNestedStatesAndTakesTheShortestWay()
    {
        // Forty top-level states in a ring, with a short cut from 2 to 30.
        var states = new RecordingStates("A");
        // Zero is A itself, so the step from 39, (39 + 1) % 40 = 0, closes the ring at the initial
        // state.
        string Id(int number) => number == 0 ? "A" : $"A{number}";
        for (var i = 0; i < 40; i++) states.Machine.WithTransition(states[Id(i)], states[Id((i + 1) % 40)], twoWay: false);
        states.Machine.WithTransition(states["A2"], states["A30"], twoWay: false).WithWildcardTransition(states["N"]);
        await states.Started();
        await states.Machine.EnterAsync("N");
        states.Calls.Clear();

        Assert.True(await states.Machine.GoToStateAsync(new StateRouting().WithPath("A31").WithPath("N"), "data"));
        Assert.Equal("N A31", states.Stack);
        // Round the ring A31 is 31 switches away; the short cut makes it four. N, opened
        // beforehand, must be left first, and the route opens it again at the end with the data.
        Assert.Equal(["switch A1", "switch A2", "switch A30", "switch A31"], states.Calls.Where(call => call.StartsWith("switch")));
        Assert.Equal("data", states.Contexts["N"].Data);
    }

    [Fact]
    public async Task ARouteWithoutAWayChangesNothing()
    {
        var states = await Build("N");
        states.Machine.WithTransition(states["B"], states["A"], twoWay: false);
        await states.Machine.EnterAsync("N");
        // The one transition leads from B to A, so B cannot be reached. The answer is false rather
        // than an exception, and N stays open because nothing is left before a way is known.
        Assert.False(await states.Machine.GoToStateAsync(new StateRouting().WithPath("B")));
        Assert.Equal("N A", states.Stack);
        Assert.Null(states.Machine.CurrentRouting);
    }

    [Fact]
    public async Task ARouteThatFailsOnItsWayIsOver()
    {
        var states = await Build();
        states.Machine.WithTransition(states["A"], states["B"], twoWay: false);
        states.FailAt = "switch B";
        await Assert.ThrowsAsync<InvalidDataException>(() => states.Machine.GoToStateAsync(new StateRouting().WithPath("B")));
        // EndRouting is called even though the switch failed, so each beginning has its end and no
        // current routing remains.
        Assert.Equal(["begin routing", "end routing"], states.Calls.Where(call => call.EndsWith("routing")));
        Assert.Null(states.Machine.CurrentRouting);
    }

    [Fact]
    public async Task ALinkOpensTheFirstRouteThatMatches()
    {
        var states = new RecordingStates("A");
        states.Machine.WithTransition(states["A"], states["B"], false)
            .WithRoute("shop/(?<item>.+)", "B").WithRoute("shop", "A");
        await states.Started();
        Assert.True(await states.Machine.OpenApplicationLinkAsync("game:shop/hat"));
        // The named group of the pattern becomes a parameter of the routing: "shop/hat" matches
        // the first route and gives item the value "hat".
        Assert.Equal("hat", states.Contexts["B"].Routing!.Parameters!["item"]);
        Assert.False(await states.Machine.OpenApplicationLinkAsync("game:nowhere"));
    }

    [Fact]
    public async Task DismantlingLeavesEveryStateAndFailsWhoWaits()
    {
        var states = await Build("N");
        var visit = states.Machine.VisitAsync("N", null, exitOnResult: false);
        await states.Machine.DismantleAsync();
        await Assert.ThrowsAsync<StateMachineDismantlingException>(() => visit);
        // Even the initial state is left. Its presentation is null, so its unloading is written as
        // "unload " with nothing after it.
        Assert.Equal("", states.Stack);
        Assert.Contains("unload ", states.Calls);
        await Assert.ThrowsAsync<StateMachineDismantlingException>(() => states.Machine.EnterAsync("N"));
    }

    [Fact]
    public async Task DismantlingWaitsForTheStateThatIsOnItsWay()
    {
        var states = await Build("B", "N");
        await states.Machine.SwitchAsync("B");
        var loading = new TaskCompletionSource();
        // Holds the entry halfway, so that dismantling is asked for while N is still loading.
        states.Delays["load N"] = loading.Task;
        var entry = states.Machine.EnterAsync("N");
        var end = states.Machine.DismantleAsync();
        loading.SetResult();
        // Both tasks must end without an exception: the entry is completed first, and N is then
        // left with the rest.
        await Task.WhenAll(entry, end);
        Assert.Equal("", states.Stack);
    }

    [Fact]
    public async Task WhatIsNotDeclaredIsRefused()
    {
        var states = await Build();
        // Declared one way, from B to A, which does not permit the switch from A to B.
        states.Machine.WithTransition(states["B"], states["A"], twoWay: false);
        var refused = await Assert.ThrowsAsync<InvalidOperationException>(() => states.Machine.SwitchAsync("B"));
        Assert.Equal("Transition from A to B has not been defined", refused.Message);
        // A has no state below it to return to, so the exit is refused and A stays.
        await Assert.ThrowsAsync<InvalidOperationException>(() => states.Machine.ExitAsync());
        Assert.Equal("A", states.Stack);
    }
}
