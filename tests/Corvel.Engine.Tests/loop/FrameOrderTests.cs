/*
 * Checks the order in which Loop.Step calls components, touch input, awaited code, the picture and
 * destruction. Make builds an object with a Witness outside the scene, PutInto brings it in, and
 * its callbacks then append lines to the shared list. Expect compares that list with what should
 * have happened since the last check and empties it, so the checks within a test build on each
 * other and cannot be reordered. Further tests use small components that fail, spawn others or
 * switch themselves off. xUnit makes a new instance per test, so world and list start fresh.
 */
namespace Corvel.Engine.Tests;

using System.Collections;

public sealed class FrameOrderTests : IDisposable
{
    readonly World world = new();
    readonly List<string> calls = [];

    public void Dispose() => world.Dispose();

    /// <summary>Writes down each of its callbacks.</summary>
    sealed class Witness : Component
    {
        /// <summary>
        /// Filled in only after Add has returned, so a callback that came before that would pass
        /// unrecorded instead of failing.
        /// </summary>
        public List<string>? Calls;
        public string Label => $"{Owner.Name}.";

        protected override void OnWake() => Calls?.Add(Label + "wake");
        protected override void OnEnabled() => Calls?.Add(Label + "enabled");
        protected override void OnStart() => Calls?.Add(Label + "start");
        protected override void OnFixedUpdate() => Calls?.Add(Label + "fixed");
        protected override void OnUpdate() => Calls?.Add(Label + "update");
        protected override void OnAnimate() => Calls?.Add(Label + "animate");
        protected override void OnLateUpdate() => Calls?.Add(Label + "late");
        protected override void OnBeforeDraw() => Calls?.Add(Label + "before draw");
        protected override void OnDisabled() => Calls?.Add(Label + "disabled");
        protected override void OnDestroyed() => Calls?.Add(Label + "destroyed");
    }

    sealed class Screen(List<string> calls) : IPicture, ITouchInput
    {
        public void Deliver(World world) => calls.Add("touches");
        public void Draw(World world) => calls.Add("draw");
    }

    /// <summary>
    /// The object is made with the constructor and not with SceneObject.Create, so it is in no
    /// scene yet and its witness does not wake during Add. That leaves time to set the list, the
    /// switch and the parent before PutInto sets off the first callbacks.
    /// </summary>
    SceneObject Make(string name, SceneObject? parent = null, bool enabled = true)
    {
        var made = new SceneObject(name);
        var witness = made.Add<Witness>();
        witness.Calls = calls;
        witness.Enabled = enabled;
        if (parent is not null) made.PutInto(parent, null);
        return made;
    }

    /// <summary>
    /// Called with no arguments it asserts that nothing has happened since the last check.
    /// </summary>
    void Expect(params string[] expected)
    {
        Assert.Equal(expected, calls);
        calls.Clear();
    }

    [Fact]
    public void AFrameRunsInItsOrder()
    {
        world.Picture = new Screen(calls);
        world.Touches = new Screen(calls);
        Make("A").PutInto(null, Scenes.Active);
        Expect("A.wake", "A.enabled");

        // A first frame of 0.01 seconds is too short for a fixed update, while the next one of
        // 0.03 brings two. The start comes once, just before the first update.
        Loop.Step(0.01f);
        Expect("touches", "A.start", "A.update", "A.animate", "A.late", "A.before draw", "draw");

        // The method runs at once up to its first await, so it is already waiting when the next
        // frame begins. What follows NextFrame then runs between the updates and the animation,
        // and what follows FrameEnd runs after the picture is drawn.
        _ = Wait();
        async Task Wait()
        {
            await Loop.NextFrame();
            calls.Add("awaited");
            await Loop.FrameEnd();
            calls.Add("frame end");
        }
        Loop.Step(0.03f);
        Expect("touches", "A.fixed", "A.fixed", "A.update", "awaited", "A.animate", "A.late", "A.before draw", "draw", "frame end");

        // Destroy only marks the object: the empty check shows that no callback has come yet. In
        // the next frame it gets no update any more, and its end is told after the drawing.
        world.Roots().Single().Destroy();
        Expect();
        Loop.Step(0.01f);
        Expect("touches", "draw", "A.disabled", "A.destroyed");
    }

    [Fact]
    public void WhatAFrameMakesBeginsBeforeItIsDrawn()
    {
        world.Picture = new Screen(calls);
        _ = MakeLater();
        async Task MakeLater()
        {
            await Loop.NextFrame();
            // This runs after the updates of the frame are over, so Door gets no update in it. It
            // still gets its start and the later callbacks, so that it is not drawn unprepared.
            Make("Door").PutInto(null, Scenes.Active);
        }

        Loop.Step(0.01f);

        Expect("Door.wake", "Door.enabled", "Door.start", "Door.animate", "Door.late", "Door.before draw", "draw");
    }

    [Fact]
    public void ATreeWakesWholeBeforeAnyPartIsEnabled()
    {
        var parent = Make("Parent");
        Make("Child", parent);
        // A component that is switched off still wakes with its tree, but is not enabled. An
        // inactive object, like Hidden below, does not even wake until it is made active.
        Make("Sleeper", parent, enabled: false);
        var hidden = Make("Hidden", parent);
        hidden.SetActive(false);

        parent.PutInto(null, Scenes.Active);
        Expect("Parent.wake", "Child.wake", "Sleeper.wake", "Parent.enabled", "Child.enabled");

        hidden.SetActive(true);
        Expect("Hidden.wake", "Hidden.enabled");
        // Sleeper is missing from the answer because it was never enabled, so there is nothing to
        // disable.
        parent.SetActive(false);
        Expect("Parent.disabled", "Child.disabled", "Hidden.disabled");
    }

    [Fact]
    public void WhatNeverWokeIsStillToldOfItsEnd()
    {
        var sleeper = Make("Sleeper");
        // Switched off before it enters the scene, the object gets no wake. DestroyNow then tells
        // it of its end at once, without a frame, and without a disabled callback.
        sleeper.SetActive(false);
        sleeper.PutInto(null, Scenes.Active);

        sleeper.DestroyNow();

        Expect("Sleeper.destroyed");
        Assert.False(sleeper.IsAlive);
    }

    sealed class Suicidal : Component
    {
        protected override void OnWake() => Owner.SetActive(false);
        /// <summary>
        /// A failed assertion here is an exception inside a callback and may end up in the log
        /// instead of failing the test, which is why the test checks that the log stayed empty.
        /// </summary>
        protected override void OnEnabled() => Assert.Fail("it went to sleep while it woke");
    }

    [Fact]
    public void AComponentMaySwitchItsObjectOffWhileItWakes()
    {
        using var log = new LogCapture();
        SceneObject.Create("A").Add<Suicidal>();
        Loop.Step(0.01f);
        Assert.Empty(log.Lines);
    }

    sealed class Faulty : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void AnErrorInOneComponentIsLoggedAndStopsNothingElse()
    {
        using var log = new LogCapture();
        SceneObject.Create("Bad").Add<Faulty>();
        Make("Good").PutInto(null, Scenes.Active);
        // Drops the wake and enabled lines of Good, so that only the frame itself is looked at.
        calls.Clear();

        Loop.Step(0.01f);

        Assert.Contains("Good.update", calls);
        Assert.Equal("Error: Faulty on \"/Bad\" failed in OnUpdate: broken", Assert.Single(log.Lines));
    }

    sealed class Spawner : Component
    {
        public int Made;

        protected override void OnUpdate()
        {
            // Made is set to 1 on the newcomer before its first update, so it spawns nothing
            // further and only destroys itself. Without that the chain would never end.
            if (Made++ == 0) SceneObject.Create("Newcomer").Add<Spawner>().Made = 1;
            Owner.Destroy();
        }
    }

    [Fact]
    public void ComponentsMayComeAndGoWhileAFrameRuns()
    {
        SceneObject.Create("First").Add<Spawner>();
        Loop.Step(0.01f);
        // Newcomer being still there shows that it was not updated in the frame that made it, as
        // its update would have destroyed it too.
        Assert.Equal("Newcomer", Assert.Single(world.Roots()).Name);
        Loop.Step(0.01f);
        Assert.Empty(world.Roots());
    }

    sealed class Idler : Component
    {
        protected override void OnUpdate() => Owner.LocalPosition = Owner.LocalPosition with { X = 1 };
    }

    [Fact]
    public void ARestingSceneLeavesNothingToCollect()
    {
        for (var i = 0; i < 50; i++) SceneObject.Create("Idler").Add<Idler>();
        _ = WaitForever();
        static async Task WaitForever()
        {
            while (true) await Loop.NextFrame();
        }
        static IEnumerator Steps()
        {
            while (true) yield return null;
        }
        Loop.StartRoutine(world.Roots().First(), Steps());
        // Lets lists grow and code be compiled before the measuring starts, since such one-time
        // allocations would otherwise be counted.
        for (var i = 0; i < 100; i++) Loop.Step(0.016f);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Loop.Step(0.016f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    sealed class Listener : IWorkListener
    {
        public readonly List<string> Heard = [];
        public int Open;

        /// <summary>
        /// The indent is the depth before this piece is counted, so a line without leading spaces
        /// stands for an outermost piece.
        /// </summary>
        public void Begin(WorkKind kind, object? about) => Heard.Add($"{new string(' ', Open++)}{kind} {(about as Component)?.Owner.Name}");
        public void End() => Open--;
    }

    /// <summary>Whatever happens in it: else all that follows would count for a piece that is long over.</summary>
    [Fact]
    public void WhoeverListensHearsWhatAFrameIsBusyWithAndWhenThatEnds()
    {
        SceneObject.Create("First").Add<Faulty>();
        using var log = new LogCapture();
        var listener = new Listener();
        Work.Listener = listener;
        Loop.Step(.01f);
        Work.Listener = null;
        Loop.Step(.01f);

        Assert.Equal(["Starting First", "Updating First"], listener.Heard.Where(line => line.Contains("First")));
        // Faulty throws in its update, so a depth of zero shows that End was called for the failed
        // piece as well.
        Assert.Equal(0, listener.Open);
    }
}
