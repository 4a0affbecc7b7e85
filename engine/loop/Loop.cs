namespace Corvel.Engine;

/// <summary>Runs the frames of the current world.</summary>
public static class Loop
{
    /// <summary>Runs one whole frame. A window calls this with the time that passed; a test with the time it wants.</summary>
    public static void Step(float seconds)
    {
        var world = World.Current;
        world.Clock.Advance(seconds);
        world.Audio.Follow(seconds);
        Guard(world.Touches, static (touches, world) => touches.Deliver(world), world);

        while (world.Clock.TakeFixedStep()) world.Phases.Run(Callback.FixedUpdate);
        world.Phases.RunStarts();
        world.Phases.Run(Callback.Update);
        world.Phases.Run(Callback.Animate);
        world.Phases.Run(Callback.LateUpdate);
        world.Phases.Run(Callback.BeforeDraw);

        Guard(world.Picture, static (picture, world) => picture.Draw(world), world);
        world.EndDoomed();
    }

    static void Guard<T>(T? part, Action<T, World> run, World world) where T : class
    {
        if (part is null) return;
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
