namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>Plays every battle of the content with ever new teams, and tells which abilities never did what they are there for.</summary>
static class GrandTourBenchmark
{
    const int DefaultBattles = 1000;

    /// <summary>
    /// Takes the number of battles, then "recorded" to have them watched and "reloaded" to save and load the game between
    /// them. Neither changes the state.
    /// </summary>
    public static int Run(string[] args)
    {
        var battles = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : DefaultBattles;
        var content = ShippedContent.Load();
        var started = Stopwatch.GetTimestamp();
        var tour = new GrandTour(content, args.Contains("recorded"), args.Contains("reloaded")).Play(battles);

        foreach (var (ending, times) in tour.Endings)
            Console.WriteLine($"{ending}: {times}");
        Console.WriteLine($"turns: {tour.Turns}");
        Console.WriteLine($"seconds: {Stopwatch.GetElapsedTime(started).TotalSeconds:F0}");
        Console.WriteLine($"state: {tour.State:x16}");
        var unseen = tour.Witness.FindUnseen(content.GetGameData().AbilityDefinitions).ToArray();
        Console.WriteLine($"never seen: {unseen.Length}");
        foreach (var effect in unseen)
            Console.WriteLine($"  {effect}");
        return 0;
    }
}
