/*
 * Replays each battle listed in KnownBattles.txt and compares the new lines with the old ones as
 * text. Play turns the beginning of a line into a battle and writes the full line anew, and
 * Compare describes the lines that moved. With ACCEPT_BATTLES set, the test writes the list
 * instead of comparing it.
 */
namespace Corvel.Client.Tests.Battle;

using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>
/// Battles whose course is written down, so that whoever changes a rule or a number sees at once what it moves. The beginning
/// of a line in KnownBattles.txt says who fights where, the rest how it went; a new line needs only its beginning.
/// </summary>
public sealed class KnownBattlesTests
{
    const string Accept = "ACCEPT_BATTLES=1 dotnet test tests/Corvel.Client.Tests --filter KnownBattles";

    /// <summary>
    /// Found beside this source file, so that accepting results changes the list in the source tree
    /// and not a copy in the build output.
    /// </summary>
    static readonly string List = Path.Combine(Path.GetDirectoryName(ThisFile())!, "KnownBattles.txt");

    [Fact]
    public void BattlesGoAsTheyWent()
    {
        var known = File.ReadAllLines(List);
        var arena = new Arena(ShippedContent.Load());
        // Battles run in parallel, but AsOrdered keeps the order of the lines, on which
        // SequenceEqual and Zip depend. Comments pass through untouched.
        var played = known.AsParallel().AsOrdered().Select(line => line.StartsWith('#') ? line : Play(arena, line)).ToArray();
        if (Environment.GetEnvironmentVariable("ACCEPT_BATTLES") is not null) File.WriteAllLines(List, played);
        else if (!played.SequenceEqual(known)) Assert.Fail(Compare(known, played));
    }

    static string Play(Arena arena, string line)
    {
        // Only the first four words are read; whatever follows is an earlier result and is
        // ignored.
        if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var id, var seed, var level, var heroes, ..])
            throw new FormatException($"\"{line}\" needs a mission, a seed, the heroes' level and the heroes.");
        var mission = arena.Missions.FirstOrDefault(mission => mission.Id == id) ?? throw new FormatException($"There is no mission \"{id}\".");
        var team = arena.CreateTeam(heroes.Split(',').Select(hero => "Hero_" + hero), int.Parse(level, CultureInfo.InvariantCulture));
        var battle = new MissionBattle(arena, arena.Prepare(mission), team, long.Parse(seed, CultureInfo.InvariantCulture)).Play();
        // The widths are part of the comparison: changing one alters the lines even if the battles
        // go as before.
        return $"{id} {seed} {level,2} {heroes,-70} {(battle.IsWon ? "won " : "lost")} {battle.Turns,2} turns {battle.HeroesAlive} alive {battle.Course:x16}";
    }

    static string Compare(string[] known, string[] played)
    {
        var moved = known.Zip(played).Where(pair => pair.First != pair.Second).ToArray();
        return $"""
            {moved.Length} of {known.Count(line => !line.StartsWith('#'))} battles go another way, {CountWins(known)} wins became {CountWins(played)}:
            {string.Join('\n', moved.Select(pair => $"- {pair.First}\n+ {pair.Second}"))}
            If that is what you want: {Accept}
            """;
    }

    /// <summary>
    /// The spaces keep the word apart from others, and a line without a result counts as no win.
    /// </summary>
    static int CountWins(string[] battles) => battles.Count(line => line.Contains(" won ", StringComparison.Ordinal));

    /// <summary>
    /// The compiler fills in the path of the calling source file, so it must be called without an
    /// argument.
    /// </summary>
    static string ThisFile([CallerFilePath] string path = "") => path;
}
