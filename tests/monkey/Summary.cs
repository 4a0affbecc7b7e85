namespace Corvel.Monkey;

using System.Xml.Linq;

/// <summary>What all runs found together, and what none of them reached.</summary>
sealed class Summary(List<RunReport> reports)
{
    static readonly string KnownFile = Path.Combine(AppContext.BaseDirectory, "known.txt");

    readonly Dictionary<string, string> _known = File.ReadLines(KnownFile)
        .Where(line => line.Length > 0 && !line.StartsWith('#'))
        .Select(line => line.Split(':', 2, StringSplitOptions.TrimEntries))
        .ToDictionary(parts => parts[0], parts => parts[1]);

    /// <returns>0 when everything that was found is known.</returns>
    public int Write(TimeSpan time)
    {
        var findings = reports.SelectMany(report => report.Findings)
            .GroupBy(finding => finding.Place)
            .Select(same => same.MinBy(finding => finding.Command)! with { Times = same.Sum(finding => finding.Times) })
            .OrderByDescending(finding => finding.Times)
            .ToLookup(finding => _known.Keys.FirstOrDefault(place => finding.Place.StartsWith(place, StringComparison.Ordinal)));
        foreach (var finding in findings[null]) Describe(finding);

        foreach (var (place, reason) in _known)
            Console.WriteLine(findings.Contains(place) ? $"known: {place}: {findings[place].Sum(finding => finding.Times)} times. {reason}"
                : time.TotalHours >= 1 ? $"mended, it seems: {place}"
                : $"known, not met: {place}");

        Console.WriteLine($"never reached, states: {List(GetStates().Except(reports.SelectMany(report => report.States)))}");
        Console.WriteLine($"never reached, popups: {List(GetPopups().Except(reports.SelectMany(report => report.Popups)))}");
        Console.WriteLine($"never sent: {List(GetCommandTypes().Except(reports.SelectMany(report => report.CommandTypes)))}");
        var unknown = findings[null].Count();
        Console.WriteLine($"{reports.Sum(report => report.Commands)} commands in {time.TotalMinutes:0.0} minutes, {unknown} new findings");
        return unknown == 0 ? 0 : 1;
    }

    static void Describe(Finding finding)
    {
        Console.WriteLine($"""

            FOUND {finding.Times} times at {finding.Place}
              {finding.Text.ReplaceLineEndings(" ")}
              as {finding.Player} at command {finding.Command}. Picture: {finding.Picture}
              again: dotnet run -c Release --project tests/monkey -- replay {finding.Seed}, with --window to watch the minute before
            """);
        foreach (var line in finding.Trace.Split('\n').Take(12)) Console.WriteLine("    " + line.Trim());
        foreach (var command in finding.LastCommands) Console.WriteLine("  < " + command);
    }

    static string List(IEnumerable<string> names) => string.Join(", ", names.Order(StringComparer.Ordinal));

    static IEnumerable<string> GetStates() => XDocument.Load(Path.Combine(AppContext.BaseDirectory, "assets/ui/screens/Graph.xml"))
        .Descendants("Item").Select(item => (string?)item.Attribute("id") ?? "").Where(id => id.EndsWith("State", StringComparison.Ordinal));

    static IEnumerable<string> GetPopups() =>
        Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "assets/popups"), "*.xml").Select(file => Path.GetFileNameWithoutExtension(file));

    static IEnumerable<string> GetCommandTypes() => typeof(CommandContext).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false, IsInterface: false } && typeof(IClientCommand).IsAssignableFrom(type)).Select(type => type.Name);
}
