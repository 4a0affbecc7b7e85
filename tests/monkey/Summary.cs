namespace Corvel.Monkey;

using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>What all runs found together, and what none of them reached.</summary>
sealed partial class Summary(List<RunReport> reports)
{
    /// <summary>
    /// Places that no finger finds in the game as it is shipped. Whoever makes one of them reachable takes it out; the summary
    /// tells when the tester was there all the same.
    /// </summary>
    static readonly string[] OutOfReach =
    [
        // Nobody stays there: another state lies on top before anything can be touched.
        "StartupState", "MetaState",
        // Only after an error, and that is a finding of its own.
        "BeginAnewCommand", "QuitGameCommand", "OpenGameStoreCommand", "OpenHelpshiftClientCommand",
        // Everything lies on this disk: only a game service has art to download.
        "AssetLoadState", "ConfirmAssetDownload", "ContentLoad_PromptRestart", "FormattedError",
        // Other players are met on a game service only.
        "JoinClubClientCommand", "KickClubMemberClientCommand", "PromoteClubMemberClientCommand", "ReportSelectedClubMemberClientCommand",
        "TogglePlayerBlockClientCommand", "ViewClubInfoClientCommand", "ViewDiscoverableMemberInfoClientCommand",
        // One line of the popup "News", kept beside it.
        "NewsRow",
        // The content keeps its feature closed.
        "EnragedClubBossState",
        // Every passage of the moor leads back, too.
        "AdventurePortalForwardNoReturnConfirmation",
        // The content names no pages of a community and no survey, and has no hint and no note of these kinds.
        "CommunityPopup", "OpenCommunityPageClientCommand",
        "SurveyLink", "OpenConfigUrlClientCommand",
        "TutorialTextBox",
        // A team with somebody in it twice comes from a game service that allowed it once.
        "AcceptDuplicatesRemovedClientCommand",
    ];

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

        WriteMissing("never reached, states", GetStates(), report => report.States);
        WriteMissing("never reached, popups", GetPopups(), report => report.Popups);
        WriteMissing("never sent", GetCommandTypes(), report => report.CommandTypes);
        var unknown = findings[null].Count();
        Console.WriteLine($"{reports.Sum(report => report.Commands)} commands in {time.TotalMinutes:0.0} minutes, {unknown} new findings");
        return unknown == 0 ? 0 : 1;
    }

    void WriteMissing(string title, IEnumerable<string> all, Func<RunReport, List<string>> getSeen)
    {
        var seen = reports.SelectMany(getSeen).ToHashSet();
        Console.WriteLine($"{title}: {List(all.Except(seen).Except(OutOfReach))}");
        if (OutOfReach.Where(seen.Contains).ToList() is [_, ..] found)
            Console.WriteLine($"within reach after all: {List(found)}");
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

    /// <summary>What templates offer; other commands are sent by code.</summary>
    static IEnumerable<string> GetCommandTypes()
    {
        var named = Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "assets"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => CommandName.Matches(File.ReadAllText(file)).Select(match => match.Value)).ToHashSet();
        return typeof(CommandContext).Assembly.GetTypes()
            .Where(type => named.Contains(type.Name) && !type.IsAbstract && typeof(IClientCommand).IsAssignableFrom(type)).Select(type => type.Name);
    }

    [GeneratedRegex(@"\b\w+Command\b")]
    private static partial Regex CommandName { get; }
}
