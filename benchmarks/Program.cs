/*
 * Runs the benchmark or table named by the first argument and hands its return value to the shell
 * as the exit code.
 */
using Corvel.Benchmarks;

// Each command has a file of its own; add it here.
var commands = new Dictionary<string, Func<string[], int>>
{
    ["battles"] = BattleBenchmark.Run,
    ["clubboss"] = ClubBossTable.Run,
    ["days"] = DaysBenchmark.Run,
    ["diaries"] = DiaryTable.Run,
    ["drawings"] = Drawings.Run,
    ["frames"] = Frames.Run,
    ["memory"] = MemoryWalk.Run,
    ["missions"] = MissionTable.Run,
    ["growth"] = GrowthBenchmark.Run,
    ["floors"] = FloorTable.Run,
    ["heroes"] = HeroTable.Run,
    ["moor"] = MoorTable.Run,
    ["openings"] = Openings.Run,
    ["portal"] = PortalTable.Run,
    ["rules"] = RuleBook.Run,
    ["start"] = StartBenchmark.Run,
    ["swaps"] = SwapBenchmark.Run,
    ["timetable"] = Timetable.Run,
    ["turns"] = TurnBenchmark.Run,
    ["walk"] = Walk.Run,
    ["tour"] = GrandTourBenchmark.Run,
};

// The command gets only what follows its name, so its own first argument is args[0]. Names must
// match in case: "Turns" ends at the usage line with exit code 1, and so does a call without
// arguments.
if (args.Length > 0 && commands.TryGetValue(args[0], out var run)) return run(args[1..]);
Console.Error.WriteLine($"What is to be measured? dotnet run -c Release --project benchmarks -- {string.Join('|', commands.Keys)}");
return 1;
