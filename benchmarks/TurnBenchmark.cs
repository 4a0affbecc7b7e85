/*
 * Measures waiting in game time: Run opens each mission as a PlayedBattle, and WaitForInput plays
 * it frame by frame until the player may touch the board again. Play makes one move and records
 * its wait, its cascades and whether the team lost health. Run then sorts the turns by these and
 * prints a median for each group, so that one odd turn hardly moves the result.
 */
namespace Corvel.Benchmarks;

using Corvel.Battle.Cascade;
using System.Globalization;

/// <summary>Plays the first ten missions by touch, the largest match each time, and tells how long the player waits.</summary>
static class TurnBenchmark
{
    const int Missions = 10, Turns = 12;

    /// <param name="IsAttacked">A hero has lost health.</param>
    readonly record struct Turn(double Seconds, int Cascades, bool IsAttacked);

    /// <param name="args">How many pictures the machine draws in a second; without it 60.</param>
    public static int Run(string[] args)
    {
        var frame = args is [var rate] ? 1 / float.Parse(rate, CultureInfo.InvariantCulture) : 1 / 60f;
        var (openings, turns) = (new List<double>(), new List<Turn>());
        foreach (var mission in new Arena(ShippedContent.Load()).Missions.Take(Missions))
        {
            using var battle = new PlayedBattle(mission.Id) { Frame = frame };
            // Not awaited: the frames that WaitForInput plays next carry the opening on until
            // input is unlocked.
            var start = battle.Scene.StartBattleAsync();
            openings.Add(WaitForInput(battle));
            for (var turn = 0; turn < Turns && !battle.Model.HasBattleEnded; turn++) turns.Add(Play(battle));
        }
        var quiet = turns.Where(turn => turn is { Cascades: 1, IsAttacked: false }).Select(turn => turn.Seconds).ToList();
        Print("first", openings);
        Print("quiet", quiet);
        Print("attacked", turns.Where(turn => turn is { Cascades: 1, IsAttacked: true }).Select(turn => turn.Seconds));
        // The price of each cascade after the first. With a quiet median of 2 s, a turn of 3
        // cascades that took 5 s counts as (5 - 2) / 2 = 1.5 s. Without any quiet turn the result
        // is NaN.
        Print("cascade", turns.Where(turn => turn is { Cascades: > 1, IsAttacked: false }).Select(turn => (turn.Seconds - Median(quiet)) / (turn.Cascades - 1)));
        return 0;
    }

    static Turn Play(PlayedBattle battle)
    {
        var health = HealthOf(battle);
        // Needs at least one allowed swap. Among equally large matches the first is taken.
        var best = battle.AllowedSwaps.MaxBy(swap => swap.Matches.Max(match => match.MatchSize));
        battle.Swipe(best.Tile, best.Pair);
        var seconds = WaitForInput(battle);
        return new(seconds, battle.Scene.Owner.InChildren<RemoveGemsStep>()!.CascadeNumber, HealthOf(battle) < health);
    }

    /// <summary>In seconds of the game, however slow the machine is.</summary>
    static double WaitForInput(PlayedBattle battle)
    {
        var seconds = 0.0;
        // The end of the battle must stop the loop too, as input may then stay locked. Time is
        // counted in whole frames: 90 of them at 1/60 make 1.5 s.
        for (; battle.Scene.InputLocked && !battle.Model.HasBattleEnded; seconds += battle.Frame) battle.Play(battle.Frame);
        return seconds;
    }

    static double HealthOf(PlayedBattle battle) => battle.Model.BattleTeam.Models.Sum(hero => (double)hero.CurrentHealth);

    static void Print(string name, IEnumerable<double> seconds) => Console.WriteLine($"{name,-9}{Median(seconds):F2} s");

    static double Median(IEnumerable<double> values)
    {
        // For an even count this takes the upper of the two middle values, the third of four.
        var sorted = values.Order().ToArray();
        return sorted.Length == 0 ? double.NaN : sorted[sorted.Length / 2];
    }
}
