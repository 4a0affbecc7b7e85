namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>Plays whole battles of a small world with the automatic player, one after the other on one thread.</summary>
static class BattleBenchmark
{
    const int DefaultBattles = 1000;

    /// <summary>Until then the runtime is still busy with making the code fast, the longer since it starts from compiled code.</summary>
    const int WarmUpBattles = 10_000;

    /// <summary>
    /// Takes the number of battles, then "recorded" to have them watched and "reloaded" to save and load the game between
    /// them. Neither changes the state.
    /// </summary>
    public static int Run(string[] args)
    {
        var battles = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : DefaultBattles;
        SampleCampaign Start() => new(args.Contains("recorded"), args.Contains("reloaded"));

        Start().Play(WarmUpBattles);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var usage = Environment.CpuUsage.TotalTime;
        var started = Stopwatch.GetTimestamp();
        var campaign = Start().Play(battles);
        var seconds = Stopwatch.GetElapsedTime(started).TotalSeconds;
        usage = Environment.CpuUsage.TotalTime - usage;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        Print("battles/s", $"{battles / seconds:F0}");
        Print("turns/s", $"{campaign.Turns / seconds:F0}");
        Print("turns/s of processor time", $"{campaign.Turns / usage.TotalSeconds:F0}"); // what a busy machine leaves alone
        Print("turns/battle", $"{campaign.Turns / (double)battles:F1}");
        Print("victories", $"{campaign.Victories / (double)battles:P0}");
        Print("bytes/turn", $"{bytes / campaign.Turns}");
        Print("state", $"{campaign.State:x16}");
        return 0;
    }

    static void Print(string name, FormattableString value) =>
        Console.WriteLine($"{name}: {value.ToString(CultureInfo.InvariantCulture)}");
}
