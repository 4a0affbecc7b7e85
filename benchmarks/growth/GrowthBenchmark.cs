namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>Lets one player come back every day for a year, and tells on which day the great steps were made.</summary>
static class GrowthBenchmark
{
    const int DefaultDays = 365;

    /// <summary>Takes the number of days.</summary>
    public static int Run(string[] args)
    {
        var days = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : DefaultDays;
        var started = Stopwatch.GetTimestamp();
        var player = new FaithfulPlayer();
        for (var day = 1; day <= days; day++) player.Play(day);

        foreach (var (step, day) in player.Steps) Console.WriteLine($"{step}: {(day == 0 ? "never" : day)}");
        Console.WriteLine($"level: {player.TrackLevel}");
        Console.WriteLine($"refused: {player.Refused}");
        Console.WriteLine($"state: {player.DescribeState()}");
        Console.WriteLine($"seconds: {Stopwatch.GetElapsedTime(started).TotalSeconds:F0}");
        return player.Refused;
    }
}
