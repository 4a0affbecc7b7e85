using System.Globalization;
using Corvel.Service;

const string Usage = """
    dotnet run --project tests/service -- 2                 # a game service for this machine, and two windows that meet there
    dotnet run --project tests/service -- 0                 # only the service
    dotnet run --project tests/service -- 2 03:55 3         # its clock begins at this time of day (UTC), new players in this chapter
    dotnet run --project tests/service -- 2 --folder DIR    # address and players are kept there for the next time; it goes on when the windows are closed
    """;
var words = args.ToList();
var folder = words.IndexOf("--folder") is >= 0 and var place && place + 1 < words.Count ? words[place + 1] : null;
if (folder is not null) words.RemoveRange(words.IndexOf("--folder"), 2);
if (words is not [var count, .. var rest] || !int.TryParse(count, CultureInfo.InvariantCulture, out var windows) || rest.Count > 2)
{
    Console.Error.WriteLine(Usage);
    return 1;
}
#if !DEBUG
if (windows > 0)
{
    Console.Error.WriteLine("Only debug builds of the game can be sent to a service of this machine.");
    return 1;
}
#endif

var clock = new ServiceClock();
if (rest.Find(word => word.Contains(':')) is { } time) clock.Set(TimeOnly.Parse(time, CultureInfo.InvariantCulture));
Console.WriteLine("The content is read ...");
var reportFile = Path.Combine(AppContext.BaseDirectory, "reports.jsonl");
using var output = new StreamWriter(reportFile);
var reports = new ServiceReports(output);
var home = folder ?? Directory.CreateTempSubdirectory("brenmoor-service-").FullName;
var house = new ServiceHouse(home, clock, reports);
try
{
    var visitors = new Visitors(house, rest.Find(word => !word.Contains(':')));
    new Switchboard(house, clock, visitors).Listen();
    await visitors.Receive(windows, goesOn: folder is not null);
    house.Dispose();
}
finally
{
    if (folder is null) Directory.Delete(home, recursive: true);
}
Console.WriteLine($"Reports, written to {reportFile}:\n{reports}");
return house.HasFaults ? 1 : 0;
