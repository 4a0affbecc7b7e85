namespace Corvel.Engine;

using System.Collections;

/// <summary>Runs the frames of the current world, and the code that waits for them.</summary>
public static class Loop
{
    /// <summary>In milliseconds, of one frame: half of it while something moves, more between the steps that open a page, and most while the player waits for the work.</summary>
    public const double SmallRoom = 8, PageRoom = 20, LargeRoom = 40;

    /// <summary>Brings work from other threads to the main one.</summary>
    public static SynchronizationContext Context => World.Current.Context;

    /// <summary>Runs one whole frame. A window calls this with the time that passed; a test with the time it wants.</summary>
    public static void Step(float seconds)
    {
        var world = World.Current;
        var phases = world.Phases;
        world.Clock.Advance(seconds);
        world.Audio.Follow(seconds);
        if (world.Touches is { } touches) Guard(touches, static (touches, world) => touches.Deliver(world), world);

        while (world.Clock.TakeFixedStep()) phases.Run(Callback.FixedUpdate);
        phases.RunStarts();
        phases.Run(Callback.Update);

        world.Context.RunPosted();
        world.Waits.RunTimers();
        world.Waits.Run(world.Waits.Frames);
        world.Routines.GoOn(atFrameEnd: false);
        world.Tweens.Advance();

        // What this frame made begins before it is drawn: nothing is seen as it lay in its template.
        phases.RunStarts();
        phases.Run(Callback.Animate);
        phases.Run(Callback.LateUpdate);
        phases.Run(Callback.BeforeDraw);
        if (world.Picture is { } picture) Guard(picture, static (picture, world) => picture.Draw(world), world);

        world.Waits.Run(world.Waits.FrameEnds);
        world.Routines.GoOn(atFrameEnd: true);
        world.EndDoomed();
        world.Preferences.Step(seconds);
    }

    /// <summary>Goes on the next time that awaited code runs: later in this frame, or in the next one.</summary>
    public static FrameWait Turn() => new(World.Current.Waits.Frames, 0);

    /// <summary>Goes on in the next frame, after its updates.</summary>
    public static FrameWait NextFrame() => new(World.Current.Waits.Frames, Time.Frame + 1);

    /// <summary>
    /// Between two pieces of long work: goes on at once while the frame is young, else in the next one. Whoever waits here finds
    /// the world changed.
    /// </summary>
    /// <param name="room">In milliseconds: how much of a frame the work may take.</param>
    public static FrameWait Breathe(double room = SmallRoom) => World.Current.Pauses switch
    {
        Pauses.Nowhere => default,
        Pauses.WhereNeeded when World.Current.Clock.HasRoom(room) => default,
        _ => NextFrame(),
    };

    /// <summary>Goes on when this frame has been drawn.</summary>
    public static FrameWait FrameEnd() => new(World.Current.Waits.FrameEnds, 0);

    /// <summary>Waits on the player's clock. False when the token ended the wait.</summary>
    public static Task<bool> Delay(int milliseconds, CancellationToken token = default) =>
        World.Current.Waits.Start(milliseconds / 1000.0, unscaled: true, token);

    /// <summary>Waits on the game's clock, which a pause stops. False when the token ended the wait.</summary>
    public static Task<bool> Seconds(double seconds, CancellationToken token = default) =>
        World.Current.Waits.Start(seconds, unscaled: false, token);

    /// <summary>Runs the first step at once and the others frame by frame, until the object is inactive or gone.</summary>
    public static Routine StartRoutine(SceneObject owner, IEnumerator steps) => World.Current.Routines.Start(owner, steps);

    /// <summary>Calls now and then every so many game seconds, until the routine is stopped.</summary>
    public static Routine Repeat(SceneObject owner, Action action, double seconds) =>
        StartRoutine(owner, RepeatSteps(owner, action, Wait.Seconds(seconds)));

    static IEnumerator RepeatSteps(SceneObject owner, Action action, Wait pause)
    {
        while (true)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Error($"A repeated call of \"{owner.Path}\" failed", exception);
            }
            yield return pause;
        }
    }

    static void Guard<T>(T part, Action<T, World> run, World world) where T : class
    {
        try
        {
            run(part, world);
        }
        catch (Exception exception)
        {
            Log.Error($"{part.GetType().Name} failed", exception);
        }
    }
}
