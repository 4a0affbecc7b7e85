namespace Corvel.Benchmarks;

using System.Collections.Concurrent;
using System.Diagnostics;

/// <summary>Plays every mission of the story at the level that a new player would have, and tells how hard each is.</summary>
static class MissionTable
{
    const int Battles = 100;

    /// <summary>Takes the beginning of mission ids to play only those: Chapter3.</summary>
    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var arena = new Arena(ShippedContent.Load());
        var player = new NewPlayer(arena);
        Console.WriteLine("mission          heroes foes  wins turns longest alive");
        foreach (var mission in arena.Missions)
        {
            if (args is not [var chosen] || mission.Id.StartsWith(chosen, StringComparison.Ordinal))
                Console.WriteLine(Measure(arena, mission, player));
            player.Earn(mission.MissionReward);
        }
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return 0;
    }

    static string Measure(Arena arena, StoryMissionDefinition mission, NewPlayer player)
    {
        var results = new ConcurrentBag<(bool IsWon, int Turns, int Alive)>();
        Parallel.For(0, Battles, seed =>
        {
            var battle = new MissionBattle(arena, arena.Prepare(mission), arena.CreateTeam(player.Team, player.Level), seed + 1).Play();
            results.Add((battle.IsWon, battle.Turns, battle.HeroesAlive));
        });
        var turns = results.Select(result => result.Turns).Order().ToArray();
        var won = results.Where(result => result.IsWon).ToArray();
        var alive = won.Length == 0 ? 0 : won.Average(result => result.Alive);
        return $"{mission.Id,-17}{player.Level,6}{mission.EnemyLevelOffset + 1,5}{won.Length,6}{turns[turns.Length / 2],6}{turns[^1],8}{alive,6:F1}";
    }
}
