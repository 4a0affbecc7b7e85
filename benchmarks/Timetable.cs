namespace Corvel.Benchmarks;

/// <summary>
/// Prints the timetable of the gate, which is too long to be written by hand. To change it, change this and write
/// content/JsonPortalData/timetable.json anew.
/// </summary>
static class Timetable
{
    const int LastYear = 2036;

    /// <summary>A Thursday. The gate opens on Mondays and Thursdays, and stays shut on Sundays.</summary>
    static readonly DateTimeOffset s_start = new(2026, 1, 1, 4, 0, 0, TimeSpan.Zero);

    static readonly TimeSpan s_open = TimeSpan.FromDays(3);

    /// <summary>They take turns.</summary>
    static readonly string[] s_portals = ["LongKitchen", "DrownedScullery"];

    /// <summary>What may be found there, and whether what a run has found may be found again. So a portal is rarely the same twice.</summary>
    static readonly (string Tags, RelicOptionsFilterType Filter)[] s_relics =
    [
        ("", RelicOptionsFilterType.BlockAlreadyOwnedOnAllTiers),
        ("!Turns", RelicOptionsFilterType.BlockExactDuplicates),
        ("", RelicOptionsFilterType.BlockExactDuplicates),
        ("~Heroes,~Powers,~Turns", RelicOptionsFilterType.BlockAlreadyOwnedOnAllTiers),
        ("~Board,~Heroes", RelicOptionsFilterType.BlockExactDuplicates),
    ];

    public static int Run(string[] args)
    {
        var windows = GetOpenings().Select((start, i) =>
        {
            var (tags, filter) = s_relics[i % s_relics.Length];
            return $$"""
                    {"Id": "{{start:yyyy-MM-dd}}", "PortalId": "{{s_portals[i % s_portals.Length]}}", "StartDate": {{start.ToUnixTimeMilliseconds()}}, "EndDate": {{(start + s_open).ToUnixTimeMilliseconds() - 1}}, "RelicsPoolTags": "{{tags}}", "RelicOptions": "{{filter}}"}
                """;
        });
        Console.WriteLine($"{{\n  \"PortalScheduleDefinition\": [\n{string.Join(",\n", windows)}\n  ]\n}}");
        return 0;
    }

    static IEnumerable<DateTimeOffset> GetOpenings()
    {
        for (var day = s_start; day.Year <= LastYear; day = day.AddDays(1))
        {
            if (day.DayOfWeek is DayOfWeek.Monday or DayOfWeek.Thursday) yield return day;
        }
    }
}
