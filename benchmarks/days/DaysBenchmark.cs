/*
 * Drives one Regular through a run of consecutive evenings and prints averages of what it
 * collected, summoned and fought. The days must be lived in order, as each starts from the save of
 * the one before. It serves as a check as well: a refused command or an empty day makes the exit
 * code 1.
 */
namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>Lets somebody come every day for years, and tells what the daily round gives them.</summary>
static class DaysBenchmark
{
    const int DefaultDays = 3650;
    const double DaysInMonth = 365.25 / 12;

    /// <summary>Takes the number of days, from 1 January 2027 on.</summary>
    public static int Run(string[] args)
    {
        var days = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : DefaultDays;
        // Started before the content is loaded and the sample battles are fought, so the seconds
        // printed include both.
        var started = Stopwatch.GetTimestamp();
        var regular = new Regular(ShippedContent.Load());
        for (var day = 0; day < days; day++)
            regular.Live(GetEvening(day));

        foreach (var (currency, amount) in regular.Collected)
            Print(currency, (double)amount / days);
        // An average month has 30.4375 days: 1200 summons in 365 days print as 100.07.
        Print("summons/month", regular.Summons * DaysInMonth / days);
        Print("battles/day", (double)regular.Battles / days);
        Console.WriteLine($"market: {regular.Today} a day, {regular.Week} a week");
        Console.WriteLine($"refused: {regular.Refusals.Count}");
        Console.WriteLine($"emptydays: {regular.EmptyDays}");
        Console.WriteLine($"seconds: {Stopwatch.GetElapsedTime(started).TotalSeconds:F0}");
        Console.WriteLine($"state: {regular.State:x16}");
        // The count above includes repeats, while here each message is shown once, and ten at
        // most.
        foreach (var refusal in regular.Refusals.Distinct().Take(10))
            Console.Error.WriteLine(refusal);
        return regular.Refusals.Count == 0 && regular.EmptyDays == 0 ? 0 : 1;
    }

    /// <summary>When somebody comes, in Unix milliseconds.</summary>
    public static long GetEvening(int day) => new DateTimeOffset(2027, 1, 1, 18, 0, 0, TimeSpan.Zero).AddDays(day).ToUnixTimeMilliseconds();

    static void Print(string name, double value) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {value:0.##}"));
}
