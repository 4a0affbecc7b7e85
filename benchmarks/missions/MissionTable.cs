namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Lets three players fight every mission of the story: a hand that swaps whatever matches, the automatic player's arrows, and a
/// head that looks before each move. All have the teams of somebody who plays in the evenings, and of somebody who runs through
/// the story in one day. "Match" is who makes the best-looking match.
/// </summary>
static class MissionTable
{
    const int DefaultBattles = 100;

    /// <summary>A head thinks for long: it plays one battle where others play so many.</summary>
    const int BattlesPerThought = 4;

    /// <summary>Luck in summoning moves a team by some levels.</summary>
    const int Players = 4;

    sealed record Wins(double Hand, double Match, double Arrows, double Head, int UsualTurns, int LongTurns)
    {
        public override string ToString() => $"hand {Hand:F0} arrows {Arrows:F0} head {Head:F0}";
    }

    /// <summary>
    /// Takes the beginnings of mission ids to play only those, as Chapter3 or Chapter2Mission8, then the number of battles and that
    /// of threads.
    /// </summary>
    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var chosen = args.Where(arg => !char.IsDigit(arg[0])).DefaultIfEmpty("").ToArray();
        var numbers = args.Where(arg => char.IsDigit(arg[0])).Select(arg => int.Parse(arg, CultureInfo.InvariantCulture)).ToArray();
        var battles = numbers.ElementAtOrDefault(0) is > 0 and var wanted ? wanted : DefaultBattles;
        var threads = numbers.ElementAtOrDefault(1) is > 0 and var some ? some : Environment.ProcessorCount;

        var content = ShippedContent.Load();
        var arena = new Arena(content);
        var (evening, runner) = (GatherTeams(content, arena, threads, isRunner: false), GatherTeams(content, arena, threads, isRunner: true));
        var bosses = new List<string>();
        Console.WriteLine("""
                                evening: wins in %           head's turns     runner: wins in %            head's turns
            mission       foes  team hand match arrows head  usual  long      team hand match arrows head  usual  long
            """);
        foreach (var (index, mission) in arena.Missions.Index())
        {
            if (!chosen.Any(beginning => mission.Id.StartsWith(beginning, StringComparison.Ordinal))) continue;
            var name = $"{mission.ChapterNumber}-{mission.MissionNumber}";
            var inTheEvening = Measure(arena, mission, [.. evening.Select(teams => teams[index])], battles, threads);
            var inOneDay = Measure(arena, mission, [.. runner.Select(teams => teams[index])], battles, threads);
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

    static Wins Measure(Arena arena, StoryMissionDefinition mission, ICharacterItem[][] teams, int battles, int threads)
    {
        var arrows = AutoBattlerSettings.Read(arena.Settings);
        var level = arena.Prepare(mission);
        var heads = Play(battles / BattlesPerThought, seed => new CarefulPlayer(() => Begin(seed).Start(), level).Play());
        var turns = heads.Select(battle => battle.Turns).Order().ToArray();
        return new(
            CountWins(Play(battles, seed => Begin(seed).PlayBlindly())), CountWins(Play(battles, seed => Begin(seed).Play())),
            CountWins(Play(battles, seed => Begin(seed, arrows).Play())), CountWins(heads), turns[turns.Length / 2], turns[turns.Length * 19 / 20]);

        MissionBattle Begin(int seed, AutoBattlerSettings weights = default) => new(arena, level, teams[seed % Players], seed, weights: weights);

        MissionBattle[] Play(int times, Func<int, MissionBattle> play) =>
            [.. Enumerable.Range(1, Math.Max(times, 1)).AsParallel().WithDegreeOfParallelism(threads).Select(play)];
    }

    static double CountWins(MissionBattle[] battles) => 100.0 * battles.Count(battle => battle.IsWon) / battles.Length;
}
