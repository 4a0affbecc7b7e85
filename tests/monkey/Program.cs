/*
 * Chooses by the arguments how seeds are played. Check, replay without a window and timed play
 * return 0 if every finding is known, otherwise 1; arguments that fit no case return 2.
 */
using System.Globalization;
using Corvel.Monkey;

const int CommandsOfARun = 10_000;
var pictures = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "brenmoor-monkey")).FullName;

switch (args)
{
    // Runs starts this program again with these arguments, a process for each seed.
    case ["run", var seed, var commands]:
        return Runs.PlayHere(int.Parse(seed, CultureInfo.InvariantCulture), int.Parse(commands, CultureInfo.InvariantCulture), pictures);
    case ["check"]:
        // Every player, and those who have everything in both manners.
        return Runs.Play([1, 2, 3, 4, 5, 6, 7, 8, 9, 12, 13, 14, 17, 20], CommandsOfARun, TimeSpan.MaxValue, pictures);
    case ["replay", var seed]:
        return Runs.Play([int.Parse(seed, CultureInfo.InvariantCulture)], CommandsOfARun, TimeSpan.MaxValue, pictures);
    case ["replay", var seed, "--window"]:
        return Runs.Watch(int.Parse(seed, CultureInfo.InvariantCulture), CommandsOfARun, pictures);
    // Time is checked only before a seed is taken, so runs already begun still finish.
    case [var time] when ReadTime(time) is { } duration:
        var first = Random.Shared.Next(100, 1_000_000);
        return Runs.Play(Enumerable.Range(first, 1_000_000), CommandsOfARun, duration, pictures);
    default:
        Console.Error.WriteLine("How long? dotnet run -c Release --project tests/monkey -- 120|20m|8h|check|replay <seed> [--window]");
        return 2;
}

static TimeSpan? ReadTime(string text)
{
    // "20m" gives 20 * 60 = 1200 seconds, "120" stays 120; "abc" gives null and ends at the usage
    // text.
    var seconds = text.EndsWith('h') ? 3600 : text.EndsWith('m') ? 60 : 1;
    return double.TryParse(text.TrimEnd('h', 'm'), CultureInfo.InvariantCulture, out var number) ? TimeSpan.FromSeconds(number * seconds) : null;
}
