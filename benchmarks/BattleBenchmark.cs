namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;
using Corvel.Model.Battle;
using Corvel.Tests;

/// <summary>Plays whole battles of the sample world with the automatic player, one after the other on one thread.</summary>
static class BattleBenchmark
{
    const int DefaultBattles = 1000;
    const int WarmUpBattles = 300;
    const long Seed = 1700000038000;

    /// <summary>Takes the number of battles.</summary>
    public static int Run(string[] args)
    {
        var battles = args is [var count, ..] ? int.Parse(count, CultureInfo.InvariantCulture) : DefaultBattles;
        Play(WarmUpBattles);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var started = Stopwatch.GetTimestamp();
        var result = Play(battles);
        var seconds = Stopwatch.GetElapsedTime(started).TotalSeconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        Print("battles/s", $"{battles / seconds:F0}");
        Print("turns/s", $"{result.Turns / seconds:F0}");
        Print("turns/battle", $"{result.Turns / (double)battles:F1}");
        Print("victories", $"{result.Victories / (double)battles:P0}");
        Print("bytes/turn", $"{bytes / result.Turns}");
        Print("state", $"{result.State:x16}");
        return 0;
    }

    static void Print(string name, FormattableString value) =>
        Console.WriteLine($"{name}: {value.ToString(CultureInfo.InvariantCulture)}");

    static (int Turns, int Victories, ulong State) Play(int battles)
    {
        var (turns, victories) = (0, 0);
        var state = new StateHash();
        var team = SampleContent.CreateTeam();
        for (var i = 0; i < battles; i++)
        {
            var battle = new SampleBattle(team, Seed + i);
            if (battle.Play() == EndCondition.Victory)
                victories++;
            turns += battle.Swaps;
            state.Add((long)battle.State);
        }
        return (turns, victories, state.Value);
    }
}
