/*
 * Checks animators, clip players and what they do to a small figure with one arm. MakeController
 * reads two clips and a controller with three states from text, with Shelf handing out clips by
 * address. A test puts the controller on an Animator, changes parameters or calls Play, steps the
 * loop by quarter seconds with Run, and then reads the state name, the angle of the arm and what
 * the Listener heard or was set to. Tracks and events find their targets by name, so renaming a
 * member of Listener breaks the clips.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Initializers run from top to bottom, so the world exists before Figure is created in it.
    /// </summary>
    readonly World world = new();
    readonly SceneObject figure = SceneObject.Create("Figure");
    readonly SceneObject arm;
    readonly Listener listener;

    public AnimatorTests()
    {
        // The clips name Listener as text, so its assembly is registered before one of them is
        // read.
        KnownTypes.Register(typeof(AnimatorTests).Assembly);
        arm = SceneObject.Create("Arm", figure);
        listener = figure.Add<Listener>();
    }

    public void Dispose() => world.Dispose();

    public sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        public Color Tint { get; set; } = Color.White;
        public Vector2 Lean { get; set; }

        /// <summary>
        /// Private on purpose of the test's coverage: the clip calls it by name just as it calls
        /// the public Step, which also takes the argument of the event.
        /// </summary>
        void Clap() => Heard.Add("clap");
        public void Step(int foot) => Heard.Add($"step {foot}");
    }

    /// <summary>Stands; waves when triggered and stands again after; sleeps while tired.</summary>
    static AnimatorController MakeController(out AnimationClip wave)
    {
        var assets = new Shelf();
        assets.Things["stand"] = Read<AnimationClip>("<AnimationClip Length='2' IsLooping='true'><Tracks><Item Object='Arm' Setting='angle' Curve='0:0' /></Tracks></AnimationClip>", assets);
        // This clip states no length and gets 1 from its content, where the last keys and the last
        // event lie at 1. The later event is written first, yet Step at 0 is heard before Clap. An
        // item without Object means the figure itself, and "lean.x" is found despite its small
        // letters.
        assets.Things["wave"] = wave = Read<AnimationClip>("""
            <AnimationClip Name="wave">
              <Tracks>
                <Item Object="Arm" Setting="angle" Curve="0:0 1:90" />
                <Item Component="Listener" Setting="lean.x" Curve="0:0 1:4" />
                <Item Component="Listener" Setting="Tint.A" Curve="0:1 1:0" />
              </Tracks>
              <Events><Item Time="1" Method="Clap" /><Item Time="0" Method="Step" Argument="2" /></Events>
            </AnimationClip>
            """, assets);
        return Read<AnimatorController>("""
            <AnimatorController>
              <Parameters><Item Name="Wave" Kind="Trigger" /><Item Name="Tired" Kind="Int" Value="1" /></Parameters>
              <States>
                <Item Name="Stand" Clip="stand"><Transitions><Item To="Wave"><Conditions><Item Parameter="Wave" /></Conditions></Item></Transitions></Item>
                <Item Name="Wave" Clip="wave"><Transitions><Item To="Stand" AfterClip="true" /></Transitions></Item>
                <Item Name="Sleep" />
              </States>
              <FromAny><Item To="Sleep"><Conditions><Item Parameter="Tired" Test="Above" Value="3" /></Conditions></Item></FromAny>
            </AnimatorController>
            """, assets);
    }

    /// <summary>
    /// Gives null for an unknown address, and the same object each time for a known one.
    /// </summary>
    sealed class Shelf : IAssetResolver
    {
        public readonly Dictionary<string, object> Things = [];
        public object? Resolve(Type type, string address) => Things.GetValueOrDefault(address);
    }

    static T Read<T>(string text, IAssetResolver assets) => (T)TemplateReader.Read("test.xml", new StringReader(text), assets);

    static void Run(int frames)
    {
        for (var i = 0; i < frames; i++) Loop.Step(0.25f);
    }

    [Fact]
    public void ATriggerPlaysItsClipOnceWithItsCallsAndTheFigureReturns()
    {
        var animator = figure.Add<Animator>();
        animator.Controller = MakeController(out _);
        Run(2);
        Assert.Equal("Stand", animator.StateName);

        animator.SetTrigger(Animator.HashOf("Wave"));
        // Still the length of Stand: setting a trigger changes no state until the next frame.
        Assert.Equal(2, animator.StateLength);
        Run(2);
        Assert.Equal(("Wave", 1), (animator.StateName, animator.StateLength));
        // Half a second into the clip, the curves are halfway: 90 × 0.5 = 45, 4 × 0.5 = 2, and an
        // alpha of 1 - 0.5 = 0.5.
        Assert.Equal((45, 2, 0.5f), (MathF.Round(arm.LocalAngle), listener.Lean.X, listener.Tint.A));
        Assert.Equal(["step 2"], listener.Heard);

        // Two of these frames bring the clip to its end at 1, where Clap is called, and AfterClip
        // then leads back to Stand. The trigger was used up on the way in, so Wave does not play
        // again.
        Run(3);
        Assert.Equal("Stand", animator.StateName);
        Assert.Equal(["step 2", "clap"], listener.Heard);
        Assert.False(animator.GetBool("Wave"));
    }

    [Fact]
    public void AHiddenFigureBeginsAnewAndAStoppedAnimatorGoesOn()
    {
        var animator = figure.Add<Animator>();
        animator.Controller = MakeController(out _);
        // 9 is above the limit of 3, so the transition from any state leads to Sleep.
        animator.SetInt("Tired", 9);
        Run(1);
        Assert.Equal("Sleep", animator.StateName);
        animator.Enabled = false;
        animator.Enabled = true;
        Assert.Equal("Sleep", animator.StateName);
        // Unlike switching the component, hiding the object resets the animator: it is back in
        // Stand, and Tired has the 1 from the controller again instead of 9.
        figure.SetActive(false);
        figure.SetActive(true);
        Assert.Equal(("Stand", 1), (animator.StateName, animator.GetInt("Tired")));
    }

    [Fact]
    public void AnOverrideShowsOtherClipsInTheSameStates()
    {
        var assets = new Shelf();
        assets.Things["base"] = MakeController(out var wave);
        // The very clip that the controller holds, so that Original in the override refers to it
        // and not to an equal copy.
        assets.Things["wave"] = wave;
        assets.Things["bow"] = Read<AnimationClip>("<AnimationClip Length='3' />", assets);
        var animator = figure.Add<Animator>();
        animator.Controller = Read<AnimatorOverride>("<AnimatorOverride Base='base'><Clips><Item Original='wave' Clip='bow' /></Clips></AnimatorOverride>", assets);
        // Takes effect at once: the length is that of the replacing clip, 3 instead of 1, before a
        // frame has run.
        animator.Play("Wave");
        Assert.Equal(3, animator.StateLength);
    }

    [Fact]
    public void AWrongNameIsLoggedAndStopsNothing()
    {
        using var log = new LogCapture();
        var animator = figure.Add<Animator>();
        animator.Controller = MakeController(out var wave);
        wave.AddEvent(new() { Time = 0.5f, Method = "Whistle" });
        // Two events with the same wrong name, which pass at 0.5 within the three frames, must
        // give one warning together.
        wave.AddEvent(new() { Time = 0.5f, Method = "Whistle" });
        arm.DestroyNow();
        animator.SetBool("Hungry", true);
        animator.Play("Wave");
        Run(3);
        Assert.Equal(
        [
            "Warning: The animator of \"/Figure\" has no parameter Hungry",
            "Warning: Clip \"wave\" on \"/Figure\": there is no object \"Arm\"",
            "Warning: Clip \"wave\" calls Whistle, which nothing on \"/Figure\" has",
        ], log.Lines);
    }

    [Fact]
    public void AControllerWithALooseEndIsRefused()
    {
        // The check comes while reading, so a controller with a broken transition never reaches an
        // animator.
        var exception = Assert.Throws<TemplateException>(() => Read<AnimatorController>(
            "<AnimatorController><States><Item Name='A'><Transitions><Item To='B' /></Transitions></Item></States></AnimatorController>", new Shelf()));
        Assert.Contains("a transition leads to \"B\", and there is no such state", exception.Message);
    }

    [Fact]
    public void AClipPlayerIsSetToItsFirstPictureAndPlaysOnce()
    {
        MakeController(out var wave);
        var player = figure.Add<ClipPlayer>();
        player.Clip = wave;
        player.Play();
        Run(2);
        player.Rewind();
        // Writes the picture at time 0 right away, without a frame. Rewind does not stop the
        // player, so the four frames that follow play the whole clip, and the arm keeps its last
        // angle.
        player.Sample();
        Assert.Equal(0, arm.LocalAngle);
        Run(4);
        Assert.False(player.IsPlaying);
        Assert.Equal(90, arm.LocalAngle, 2);
    }

    [Fact]
    public void AFigureAtRestLeavesNothingToCollect()
    {
        figure.Add<Animator>().Controller = MakeController(out _);
        var sparks = figure.Add<ParticleSystem>();
        (sparks.IsLooping, sparks.Lifetime) = (true, new(0.5f, 1));
        // 25 seconds of looping let the animator and the particles reach their steady state before
        // allocations are counted.
        Run(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
