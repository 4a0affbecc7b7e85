namespace Corvel.Benchmarks;

using System.Globalization;

/// <summary>What a table of missions is asked for.</summary>
/// <param name="Threads">How many processors it may keep busy.</param>
sealed record MissionChoice(IReadOnlyList<string> Beginnings, int Battles, int Threads)
{
    const int DefaultBattles = 100;

    /// <summary>Reads the beginnings of mission ids, then the number of battles and that of threads. All of them may be missing.</summary>
    public static MissionChoice Read(string[] args)
    {
        var numbers = args.Where(arg => char.IsDigit(arg[0])).Select(arg => int.Parse(arg, CultureInfo.InvariantCulture)).ToArray();
        return new(
            [.. args.Where(arg => !char.IsDigit(arg[0])).DefaultIfEmpty("")],
            numbers.ElementAtOrDefault(0) is > 0 and var battles ? battles : DefaultBattles,
            numbers.ElementAtOrDefault(1) is > 0 and var threads ? threads : Environment.ProcessorCount);
    }

    public bool Includes(string mission) => Beginnings.Any(beginning => mission.StartsWith(beginning, StringComparison.Ordinal));
}
