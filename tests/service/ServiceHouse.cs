/*
 * Runs a service out of one folder that keeps its state between runs. The constructor and
 * RestartAsync both go through Open, which builds the GameService from the served content, recalls
 * the players and puts a ServiceHost in front of it. Dispose closes the host and writes the memory
 * that the next Open reads. A restart replaces Service, Host and Damage, so a caller has to read
 * these properties again afterwards.
 */
namespace Corvel.Service;

using static Newtonsoft.Json.JsonConvert;

/// <summary>
/// The service as a program. It can be closed and opened again, and is the same one then: its folder keeps where it is found, how
/// it proves to be itself, and its players. Only their sessions are forgotten.
/// </summary>
sealed class ServiceHouse : IDisposable
{
    static readonly string Served = Path.Combine(AppContext.BaseDirectory, "served");

    readonly string folder;
    readonly ServiceClock clock;
    readonly ServiceReports reports;

    public ServiceHouse(string folder, ServiceClock clock, ServiceReports reports)
    {
        (this.folder, this.clock, this.reports) = (Directory.CreateDirectory(folder).FullName, clock, reports);
        (Service, Host, Damage) = Open();
    }

    public GameService Service { get; private set; }

    public ServiceHost Host { get; private set; }

    public DamagedParcel Damage { get; private set; }

    /// <summary>Of this run and those before.</summary>
    public bool HasFaults { get; private set; }

    public string Folder => folder;

    public string CertificateFile => Path.Combine(folder, "certificate.pem");

    string AddressFile => Path.Combine(folder, "address.json");

    string MemoryFile => Path.Combine(folder, "players.json");

    /// <summary>Nobody answers for so long.</summary>
    public async Task RestartAsync(TimeSpan closed)
    {
        Dispose();
        await Task.Delay(closed);
        (Service, Host, Damage) = Open();
    }

    public void Dispose()
    {
        // The host closes first, so that the memory below is taken after it has gone.
        Host.Dispose();
        // The faults belong to a service that is about to be replaced, so they are gathered here;
        // those of the running service do not show in HasFaults before it is disposed.
        HasFaults |= Service.Faults.Count > 0;
        Write(MemoryFile, Service.Remember());
    }

    (GameService Service, ServiceHost Host, DamagedParcel Damage) Open()
    {
        var service = new GameService(new Game(), new JsonSerializer(), clock)
        {
            Documents = ShippedDocuments.Read(Path.Combine(Served, "content")),
            Files = Directory.EnumerateFiles(Path.Combine(Served, "files"), "*", SearchOption.AllDirectories)
                .ToDictionary(file => Path.GetRelativePath(Path.Combine(Served, "files"), file).Replace('\\', '/'), File.ReadAllBytes),
            Reports = reports,
            NameOf = player => ((PlayerModel)player.Game.Primary).PlayerDetails?.PlayerHandle is { Length: > 0 } name ? name : $"Player {player.PublicId.ToString()[..8]}",
            Tell = line => Console.WriteLine($"{clock.GetUtcNow():HH:mm:ss} {line}"),
        };
        var parcels = new ParcelPublisher().AddAll(Path.Combine(Served, "parcels"));
        parcels.Finish(service.Documents);
        // Parcels come second: one whose path equals that of a plain file takes its place.
        foreach (var (path, file) in parcels.Files) service.Files[path] = file;
        var damage = new DamagedParcel(service, "fog");
        // On a first run there is no file, Read gives null and nobody is recalled.
        if (Read<ServiceMemory>(MemoryFile) is { } memory) service.Recall(memory);

        // The address is null on a first run. Whatever the host then has as its address is written
        // back at once, so the next run is handed the same one.
        var host = new ServiceHost(service, Read<ServiceAddress>(AddressFile));
        Write(AddressFile, host.Address);
        host.WriteCertificate(CertificateFile);
        host.Logs = new(Path.Combine(folder, "logs"), host.Address.LogToken, service.Tell);
        service.ContentAddress = host.ContentAddress;
        // This has to wait for the host, since the address to fill in is known only from it.
        service.Documents.Replace("NewsItem/en-US", "{ContentAddress}", host.ContentAddress);
        ServicePages.Announce(service.Documents, host.ContentAddress);
        return (service, host, damage);
    }

    static T? Read<T>(string file) where T : class => File.Exists(file) ? DeserializeObject<T>(File.ReadAllText(file)) : null;

    /// <summary>Half a file is none.</summary>
    static void Write(string file, object content)
    {
        // The content goes to a file beside the real one, which is replaced only when the writing
        // is done. If the writing breaks off, the previous file is still whole.
        File.WriteAllText(file + ".new", SerializeObject(content));
        File.Move(file + ".new", file, overwrite: true);
    }
}
