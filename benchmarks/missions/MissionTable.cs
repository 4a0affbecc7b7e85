namespace Corvel.Benchmarks;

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
        var trials = Trials.Play(Battles, seed =>
            new MissionBattle(arena, arena.Prepare(mission), arena.CreateTeam(player.Team, player.Level), seed).Play());
        return $"{mission.Id,-17}{player.Level,6}{mission.EnemyLevelOffset + 1,5}{trials.Wins,6}{trials.MedianTurns,6}{trials.LongestTurns,8}{trials.Alive,6:F1}";
    }
}
