namespace Corvel.Monkey;

using System.Diagnostics;
using Newtonsoft.Json;

/// <summary>Plays many seeds side by side, a process for each, and reports what they found, the worst first.</summary>
static class Runs
{
    const int CommandsOfAMinute = 240, CommandsAfterwards = 20;

    /// <summary>One seed in this process. The report is the last line.</summary>
    public static int PlayHere(int seed, int commands, string pictures)
    {
        using var run = Begin(seed, pictures, watchedFrom: int.MaxValue);
        Console.WriteLine(JsonConvert.SerializeObject(run.Play(commands)));
        return 0;
    }

    /// <summary>Plays the seed once to learn when something goes wrong, then shows the minute before it in a window.</summary>
    public static int Watch(int seed, int commands, string pictures)
    {
        var report = PlayElsewhere(seed, commands);
        new Summary([report]).Write(TimeSpan.Zero);
        var end = report.Findings.Count == 0 ? report.Commands : report.Findings.Min(finding => finding.Command);
        Console.WriteLine($"The window shows what led to command {end}.");
        using var run = Begin(seed, pictures, end - CommandsOfAMinute);
        run.Play(end + CommandsAfterwards);
        return 0;
    }

    static MonkeyRun Begin(int seed, string pictures, int watchedFrom)
    {
        Log.Written -= Log.WriteToConsole;
        PlexaLog.Install(Orlend.Sdk.Logging.LogLevel.Warn);
        return new(seed, pictures) { WatchedFrom = watchedFrom };
    }

    /// <returns>0 when nothing was found that is not known.</returns>
    public static int Play(IEnumerable<int> seeds, int commands, TimeSpan time, string pictures)
    {
        var watch = Stopwatch.StartNew();
        var reports = new List<RunReport>();
        using var next = seeds.TakeWhile(_ => watch.Elapsed < time).GetEnumerator();
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => StartThread(PlayOn)).ToList();
        foreach (var thread in threads) thread.Join();
        // Over a game service most can go apart.
        PlayAgain(reports.MinBy(report => report.Seed % MonkeyRun.SeedsBetweenLines)!);
        return new Summary(reports).Write(watch.Elapsed);

        void PlayOn()
        {
            while (TakeSeed() is { } seed)
            {
                var report = PlayElsewhere(seed, commands);
                lock (reports) reports.Add(report);
                Console.WriteLine($"{seed}: {report.Player}, {report.Manner}, {report.Commands} commands in {report.SecondsOfPlay / 60:0} minutes of play, track {report.Track}, {report.Findings.Count} findings");
            }
        }

        int? TakeSeed()
        {
            lock (next) return next.MoveNext() ? next.Current : null;
        }
    }

    /// <summary>The pool has only one thread here.</summary>
    static Thread StartThread(Action work)
    {
        var thread = new Thread(() => work());
        thread.Start();
        return thread;
    }

    /// <summary>Equal seeds must go the same way, or no finding could be shown again.</summary>
    static void PlayAgain(RunReport first)
    {
        if (first.Commands < MonkeyRun.Opening || PlayElsewhere(first.Seed, MonkeyRun.Opening).Track == first.OpeningTrack)
            return;
        first.Findings.Add(new("Two runs of one seed", $"They went apart within {MonkeyRun.Opening} commands.", "", first.Player, first.Seed, MonkeyRun.Opening, [], ""));
    }

    static RunReport PlayElsewhere(int seed, int commands)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["run", $"{seed}", $"{commands}"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        var trace = "";
        var errors = StartThread(() => trace = process.StandardError.ReadToEnd());
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        errors.Join();
        if (process.ExitCode == 0) return JsonConvert.DeserializeObject<RunReport>(output.TrimEnd().Split('\n')[^1])!;
        var end = new Finding(Finding.FindPlace(trace.Length == 0 ? "no trace" : trace), "The game ended: " + trace.Split('\n')[0], trace, "", seed, 0, [], "");
        return new(seed, "", "", 0, 0, "", "", [end], [], [], []);
    }
}
