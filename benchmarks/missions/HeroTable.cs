namespace Corvel.Benchmarks;

using System.Diagnostics;

/// <summary>
/// Sends random teams into missions of every chapter and tells which heroes the best of them have in common. A hero whom
/// every good team needs, or none, wants mending.
/// </summary>
static class HeroTable
{
    const int Teams = 500;
    const int BestTeams = 20;
    const int TeamSize = 5;

    /// <summary>One battle says little about a team.</summary>
    const int BattlesPerTeam = 3;

    /// <summary>Missions hard enough to tell teams apart.</summary>
    static readonly int[] s_missionNumbers = [4, 7, 8];

    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var arena = new Arena(ShippedContent.Load());
        var player = new NewPlayer(arena);
        var heroes = arena.Heroes.Definitions.Select(hero => hero.Id).ToArray();
        var chosen = heroes.ToDictionary(hero => hero, _ => 0);
        var missions = 0;
        foreach (var mission in arena.Missions)
        {
            if (s_missionNumbers.Contains(mission.MissionNumber))
            {
                missions++;
                foreach (var hero in FindBestTeams(arena, mission, heroes, player.Level).SelectMany(team => team))
                    chosen[hero]++;
            }
            player.Earn(mission.MissionReward);
        }
        Console.WriteLine("in the best teams");
        foreach (var (hero, times) in chosen.OrderByDescending(pair => pair.Value))
            Console.WriteLine($"{times / (double)(BestTeams * missions),7:P0}  {hero}");
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return 0;
    }

    static IEnumerable<string[]> FindBestTeams(Arena arena, StoryMissionDefinition mission, string[] heroes, int level) =>
        Enumerable.Range(0, Teams)
            .AsParallel()
            .Select(seed => DrawTeam(heroes, seed))
            .Select(team => (Team: team, Score: Score(arena, mission, team, level)))
            .OrderByDescending(result => result.Score)
            .Take(BestTeams)
            .Select(result => result.Team);

    static string[] DrawTeam(string[] heroes, int seed)
    {
        var team = heroes.ToArray();
        new Random(seed).Shuffle(team);
        return team[..TeamSize];
    }

    /// <summary>A win counts first, then who came home, then how soon.</summary>
    static double Score(Arena arena, StoryMissionDefinition mission, string[] team, int level) =>
        Enumerable.Range(1, BattlesPerTeam).Average(seed =>
        {
            var battle = new MissionBattle(arena, arena.Prepare(mission), arena.CreateTeam(team, level), seed).Play();
            return (battle.IsWon ? 100 : 0) + (10 * battle.HeroesAlive) - (battle.Turns * 0.5);
        });
}
