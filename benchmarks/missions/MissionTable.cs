namespace Corvel.Benchmarks;

using System.Diagnostics;

/// <summary>
/// Lets three players fight every mission of the story: a hand that swaps whatever matches, the automatic player's arrows, and a
/// head that looks before each move. All have the teams of somebody who plays in the evenings, and of somebody who runs through
/// the story in one day. "Match" is who makes the best-looking match.
/// </summary>
static class MissionTable
{
    /// <summary>Luck in summoning moves a team by some levels.</summary>
    const int Players = 4;

    /// <summary>Takes the beginnings of mission ids, as Chapter3 or Chapter2Mission8, then the number of battles and that of threads.</summary>
    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var choice = MissionChoice.Read(args);
        var content = ShippedContent.Load();
        var arena = new Arena(content);
        var (evening, runner) = (GatherTeams(content, arena, choice.Threads, isRunner: false), GatherTeams(content, arena, choice.Threads, isRunner: true));
        var bosses = new List<string>();
        Console.WriteLine("""
                                evening: wins in %           head's turns     runner: wins in %            head's turns
            mission       foes  team hand match arrows head  usual  long      team hand match arrows head  usual  long
            """);
        foreach (var (index, mission) in arena.Missions.Index())
        {
            if (!choice.Includes(mission.Id)) continue;
            var name = $"{mission.ChapterNumber}-{mission.MissionNumber}";
            var level = arena.Prepare(mission);
            var inTheEvening = Wins.Measure(arena, level, [.. evening.Select(teams => teams[index])], choice.Battles, choice.Threads);
            var inOneDay = Wins.Measure(arena, level, [.. runner.Select(teams => teams[index])], choice.Battles, choice.Threads);
            Console.WriteLine($"{name,-12}{mission.EnemyLevelOffset + 1,4}+{mission.EnemyRarityOffset}"
                + $"{Describe(inTheEvening, evening, index)}    {Describe(inOneDay, runner, index)}"
                + (runner.Any(teams => Odds.AreFarAhead(mission.EnemyLevelOffset + 1, (int)teams[index].TeamAvgLevel(), GameplayMode.Story)) ? "  calls itself hopeless" : ""));
            if (mission.MissionType == "Final") bosses.Add($"boss {name} | evening {inTheEvening} | runner {inOneDay}");
        }
        foreach (var boss in bosses) Console.WriteLine(boss);
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return 0;
    }

    static string Describe(Wins wins, List<ICharacterItem[]>[] players, int mission) =>
        $"{players.Average(teams => teams[mission].Average(hero => hero.Level)),6:F0}{wins.Hand,5:F0}{wins.Match,6:F0}{wins.Arrows,7:F0}{wins.Head,5:F0}{wins.UsualTurns,7}{wins.LongTurns,6}";

    static List<ICharacterItem[]>[] GatherTeams(IContentManager content, Arena arena, int threads, bool isRunner) =>
        [.. Enumerable.Range(0, Players).AsParallel().AsOrdered().WithDegreeOfParallelism(threads).Select(luck => new StoryPlayer(content, luck, isRunner).PlayStory(arena.Missions))];
}
