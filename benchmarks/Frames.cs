namespace Corvel.Benchmarks;

using System.Diagnostics;
using Corvel.DevTools;

/// <summary>Draws a real battle as fast as it can: while the player thinks, and while the team fights.</summary>
static class Frames
{
    const int Width = 1080, Height = 1920, WarmUp = 60, AtRest = 200, InTurns = 600;

    public static int Run(string[] arguments)
    {
        Log.Written -= Log.WriteToConsole;
        using var game = new SeenGame(PreparedPlayer.Chapter3);
        game.Game.Enter();
        game.Fight();
        game.Open(Width, Height);
        for (var frame = 0; frame < WarmUp; frame++) game.Step();
        if (arguments is [var picture, ..])
        {
            using var photograph = Stage.Current.Photograph();
            photograph.SavePng(picture);
        }
        Measure("rest", game, AtRest);
        SeenGame.LetFight();
        Measure("turn", game, InTurns);
        return 0;
    }

    /// <summary>As many frames as asked for, or as the battle lasts.</summary>
    static void Measure(string name, SeenGame game, int most)
    {
        var times = new List<double>(most);
        var (allocated, worked) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
        while (times.Count < most && game.Game.State == "CombatState")
        {
            var start = Stopwatch.GetTimestamp();
            game.Step();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        (allocated, worked) = (GC.GetAllocatedBytesForCurrentThread() - allocated, Environment.CpuUsage.TotalTime - worked);
        var average = times.Average();
        times.Sort();
        // Beside other programs the time of all cores together tells more than the clock.
        Console.WriteLine($"{name}: {average:0.0} ms/frame (p99 {times[times.Count * 99 / 100]:0.0}, all cores {worked.TotalMilliseconds / times.Count:0.0}), {allocated / times.Count} bytes/frame");
    }
}
