namespace Corvel.Engine.Tests;

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

public sealed class BundleTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("bundles-").FullName;
    readonly LogCapture log = new();
    readonly Dictionary<string, byte[]> files = [];
    readonly FileServer server;
    World world;

    public BundleTests()
    {
        server = new(files);
        world = Start();
    }

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
        log.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    World Start()
    {
        world?.Dispose();
        world = new(new AppFolders(Path.Combine(folder, "data"), Path.Combine(folder, "assets"), Path.Combine(folder, "cache")));
        Assets.IdTransform = location => location.InternalId.Replace("cdn://", server.Address + "/");
        Assets.RequestOverride = url => url.Replace("cdn://", server.Address + "/");
        Assets.AddCatalog(new("pies", "cdn://catalog.json"));
        return world;
    }

    /// <summary>One bundle with a recipe, and something that has no business there.</summary>
    void Publish(string recipe, CompressionLevel compression = CompressionLevel.Optimal, Action<byte[]>? change = null)
    {
        var bundle = new MemoryStream();
        using (var zip = new ZipArchive(bundle, ZipArchiveMode.Create, leaveOpen: true))
        {
            using (var entry = new StreamWriter(zip.CreateEntry("recipes/pie.txt", compression).Open())) entry.Write(recipe);
            using (var entry = new StreamWriter(zip.CreateEntry("ui/Shop.xml").Open())) entry.Write("<Object />");
        }
        var file = bundle.ToArray();
        change?.Invoke(file);
        var hash = Convert.ToHexStringLower(SHA256.HashData(file));
        files["/pies"] = file;
        files["/catalog.hash"] = Encoding.UTF8.GetBytes(hash);
        files["/catalog.json"] = Encoding.UTF8.GetBytes($$"""
            { "bundles": [{ "key": "pies_{{hash}}", "url": "cdn://pies", "hash": "{{hash}}", "size": {{bundle.Length}} }],
              "assets": [{ "key": "pie", "file": "recipes/pie.txt", "bundle": "pies_{{hash}}" }, { "key": "ui/Shop", "file": "ui/Shop.xml", "bundle": "pies_{{hash}}" }] }
            """);
    }

    /// <summary>Runs frames while other threads work; the limit only keeps a fault from hanging the tests.</summary>
    static void RunUntil(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(0.01f);
        return done();
    }, TimeSpan.FromSeconds(30)), "it never ended");

    static int Update()
    {
        var update = UpdateAsync();
        RunUntil(() => update.IsCompleted);
        return update.Ended();

        static async Task<int> UpdateAsync() => (await Assets.UpdateCatalogsAsync(await Assets.CheckForCatalogUpdatesAsync())).Count;
    }

    static string? ReadPie()
    {
        var pie = Assets.LoadAsync<string>("pie");
        RunUntil(() => pie.IsDone);
        var text = pie.Error is null ? pie.Result : null;
        pie.Release();
        return text;
    }

    string[] Kept => Directory.Exists(Path.Combine(folder, "cache/bundles")) ? Directory.GetFiles(Path.Combine(folder, "cache/bundles")) : [];

    [Fact]
    public void ABundleIsFetchedOnceForEachBuild()
    {
        Publish("apples");
        Assert.Equal((1, 0), (Update(), Update()));
        Assert.Equal(files["/pies"].Length, Assets.DownloadSize(["pies", "pie"]));

        var download = Assets.DownloadDependenciesAsync(["pies"], autoRelease: false);
        RunUntil(() => download.IsDone);
        Assert.Equal((files["/pies"].Length, files["/pies"].Length), (download.DownloadedBytes, download.TotalBytes));
        download.Release();
        Assert.Empty(Assets.LoadedBundles);
        Assert.Equal(0, Assets.DownloadSize(["pies"]));

        Start();
        Assert.Equal("apples", ReadPie());
        Assert.Single(server.Requests, "/pies");

        // A device that was switched off while it wrote.
        File.WriteAllText(Path.Combine(folder, "data/catalogs/pies.json"), """{ "bundles": [{ "key": "pi""");
        Start();
        Assert.Equal((1, "apples"), (Update(), ReadPie()));

        Publish("plums");
        Assert.Equal(1, Update());
        Assert.Equal("plums", ReadPie());
        Assert.Single(Kept);
    }

    [Fact]
    public void OnlyWhatTheCatalogDescribesIsKept()
    {
        Publish("apples");
        Update();
        var sound = files["/pies"];
        files["/pies"] = [.. sound[..^30], .. new byte[30]];
        Assert.Null(ReadPie());
        Assert.Empty(Kept);

        files["/pies"] = sound;
        Assert.Equal("apples", ReadPie());

        // A disk may fail as well as a line.
        File.WriteAllBytes(Assert.Single(Kept), sound[..^30]);
        Assert.Equal("apples", ReadPie());
        Assert.Equal(3, server.Requests.Count(path => path == "/pies"));
    }

    [Fact]
    public void ASmallBundleCannotFillTheMemory()
    {
        Publish(new string('a', 65 * 1024 * 1024));
        Assert.True(files["/pies"].Length < 1024 * 1024);
        Update();
        Assert.Null(ReadPie());
    }

    [Fact]
    public void AFileThatIsLongerThanItsArchiveSaysIsNotRead()
    {
        const int Size = 70_000;
        Publish(new string('a', Size), CompressionLevel.NoCompression, bundle =>
        {
            // Each header names the packed size first, then that of the file.
            foreach (var place in Enumerable.Range(0, bundle.Length - 7).Where(place => BitConverter.ToInt64(bundle, place) == Size * (1L << 32 | 1)).ToList())
                BitConverter.GetBytes(100).CopyTo(bundle, place + 4);
        });
        Update();
        Assert.Null(ReadPie());
        Assert.Contains(log.Lines, line => line.Contains("is longer than the 100 bytes"));
    }

    /// <summary>A service that sends for ever would fill the disk.</summary>
    [Fact]
    public void ADownloadEndsWhereItsCatalogSays()
    {
        Publish("apples");
        Update();
        files["/pies"] = [.. files["/pies"], .. new byte[50 * 1024 * 1024]];
        Assert.Null(ReadPie());
        Assert.Contains(log.Lines, line => line.Contains("goes on after"));
        Assert.Empty(Kept);
    }

    [Fact]
    public void NothingFromOutsideIsATemplate()
    {
        Publish("apples");
        Update();
        Assert.IsType<InvalidKeyException>(Assets.LoadAsync<SceneObject>("ui/Shop").Error);
    }

    [Fact]
    public void NothingIsFetchedOverALineThatOthersCanChange()
    {
        Publish("apples");
        Update();
        Assets.IdTransform = _ => "http://example.com/pies";
        Assert.Null(ReadPie());
        Assert.Contains(log.Lines, line => line.Contains("http://example.com/pies is no address"));
    }
}
