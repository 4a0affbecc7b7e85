namespace Corvel.Benchmarks;

using System.Diagnostics;

/// <summary>
/// Lets players go through both diaries, and tells for each mission when it is reached, how often it is lost before it is won, and
/// what others would do there with the same teams.
/// </summary>
static class DiaryTable
{
    /// <summary>Luck in summoning moves the day of each mission by weeks.</summary>
    const int Players = 8;

    /// <summary>By then the long road has brought everybody to the end.</summary>
    const int Days = 150;

    /// <summary>
    /// Takes the beginnings of missions to measure only those, as GrigsDiary or GrigsDiary2-8, then the number of battles and that of
    /// threads.
    /// </summary>
    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var choice = MissionChoice.Read(args);
        var content = ShippedContent.Load();
        var arena = new Arena(content);
        var players = Enumerable.Range(0, Players).AsParallel().AsOrdered().WithDegreeOfParallelism(choice.Threads)
            .Select(luck => new DiaryPlayer(content, luck).PlayDiaries(arena, Days)).ToList();
        Console.WriteLine($"""
            defeats of each player: {string.Join(' ', players.Select(player => player.Missions.Sum(mission => mission.Defeats)))}
            at one mission at most: {string.Join(' ', players.Select(player => player.Missions.Max(mission => mission.Defeats)))}
            last victory on day:    {string.Join(' ', players.Select(player => player.Missions.Max(mission => mission.DayWon)))}

                                         on day                defeats    wins in %               head's turns
            mission            foes  reached hopeful won  team  mean most  hand match arrows head  usual  long
            """);
        foreach (var tries in players.SelectMany(player => player.Missions)
            .GroupBy(mission => (mission.Diary, mission.Mission.ChapterNumber, mission.Mission.MissionNumber)).OrderBy(tries => tries.Key))
        {
            var name = $"{tries.Key.Diary}{tries.Key.ChapterNumber}-{tries.Key.MissionNumber}";
            if (choice.Includes(name)) Console.WriteLine($"{name,-17}{Describe([.. tries], arena, choice)}");
        }
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return players.Sum(player => player.Refused);
    }

    static string Describe(List<DiaryMission> tries, Arena arena, MissionChoice choice)
    {
        var foes = tries[0].Level.EnemyWaves[0][0];
        var won = tries.Where(mission => mission.DayWon > 0).ToList();
        var wins = Wins.Measure(arena, tries[0].Level, [.. tries.Select(mission => mission.Team)], choice.Battles, choice.Threads);
        return $"{foes.Level,4}+{(int)foes.Rarity - 1}{tries.Average(mission => mission.DayReached),9:F0}{tries.Average(mission => mission.DayOfHope),8:F0}{won.Select(mission => mission.DayWon).DefaultIfEmpty().Average(),4:F0}"
            + $"{tries.Average(mission => mission.Team.Average(hero => hero.Level)),6:F0}{tries.Average(mission => mission.Defeats),6:F1}{tries.Max(mission => mission.Defeats),5}"
            + $"{wins.Hand,6:F0}{wins.Match,6:F0}{wins.Arrows,7:F0}{wins.Head,5:F0}{wins.UsualTurns,7}{wins.LongTurns,6}"
            + (won.Count < Players ? $"  won by {won.Count} of {Players}" : "");
    }
}
