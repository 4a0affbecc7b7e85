using System.Globalization;
using Corvel.Content;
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
var folder = Directory.CreateTempSubdirectory("brenmoor-service-").FullName;
Console.WriteLine("The content is read ...");
var service = new GameService(new Game(disableAnalytics: true), new JsonSerializer(), clock)
{
    Documents = ShippedDocuments.Read(),
    NameOf = player => ((PlayerModel)player.Game.Primary).PlayerDetails?.PlayerHandle is { Length: > 0 } name ? name : $"Player {player.PublicId.ToString()[..8]}",
    Tell = line => Console.WriteLine($"{clock.GetUtcNow():HH:mm:ss} {line}"),
};
using var host = new ServiceHost(service);
host.WriteCertificate(Path.Combine(folder, "certificate.pem"));
try
{
    await new Visitors(host.Port, folder, rest.FirstOrDefault(word => !word.Contains(':'))).Receive(windows);
}
finally
{
    Directory.Delete(folder, recursive: true);
}
return service.Faults.Count == 0 ? 0 : 1;
