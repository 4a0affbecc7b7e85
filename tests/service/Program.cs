using System.Globalization;
using Corvel.Service;

const string Usage = """
    dotnet run --project tests/service -- 2              # a game service for this machine, and two windows that meet there
    dotnet run --project tests/service -- 0              # only the service
    dotnet run --project tests/service -- 2 03:55 3      # its clock begins at this time of day (UTC), new players in this chapter
    """;
if (args is not [var count, .. var rest] || !int.TryParse(count, CultureInfo.InvariantCulture, out var windows) || rest.Length > 2)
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
if (rest.FirstOrDefault(word => word.Contains(':')) is { } time) clock.Set(TimeOnly.Parse(time, CultureInfo.InvariantCulture));
Console.WriteLine("The content is read ...");
var served = Path.Combine(AppContext.BaseDirectory, "served");
var reports = Path.Combine(AppContext.BaseDirectory, "reports.jsonl");
using var reportFile = new StreamWriter(reports);
var service = new GameService(new Game(), new JsonSerializer(), clock)
{
    Documents = ShippedDocuments.Read(Path.Combine(served, "content")),
    Files = Directory.EnumerateFiles(Path.Combine(served, "files"), "*", SearchOption.AllDirectories)
        .ToDictionary(file => Path.GetRelativePath(Path.Combine(served, "files"), file).Replace('\\', '/'), File.ReadAllBytes),
    Reports = new(reportFile),
    NameOf = player => ((PlayerModel)player.Game.Primary).PlayerDetails?.PlayerHandle is { Length: > 0 } name ? name : $"Player {player.PublicId.ToString()[..8]}",
    Tell = line => Console.WriteLine($"{clock.GetUtcNow():HH:mm:ss} {line}"),
};
var parcels = new ParcelPublisher().AddAll(Path.Combine(served, "parcels"));
parcels.Finish(service.Documents);
foreach (var (path, file) in parcels.Files) service.Files[path] = file;
var damage = new DamagedParcel(service, "fog");
using var host = new ServiceHost(service);
service.ContentAddress = host.ContentAddress;
service.Documents.Replace("NewsItem/en-US", "{ContentAddress}", host.ContentAddress);

var folder = Directory.CreateTempSubdirectory("brenmoor-service-").FullName;
host.WriteCertificate(Path.Combine(folder, "certificate.pem"));
try
{
    new Switchboard(service, host, damage, clock).Listen();
    await new Visitors(host.Port, folder, rest.FirstOrDefault(word => !word.Contains(':'))).Receive(windows);
}
finally
{
    Directory.Delete(folder, recursive: true);
}
Console.WriteLine($"Reports, written to {reports}:\n{service.Reports}");
return service.Faults.Count == 0 ? 0 : 1;
