/*
 * Checks the service that assembles a document from inline parts, cached parts and downloads,
 * against a small local server. A load is started with a fresh id and reports true or false; the
 * content is then fetched once under that id, which the Load helpers do and verify. Tests about
 * timing use BeforeAnswer to hold the server's answers until a gate opens, so that loads overlap
 * in a known way. Start makes another service over the same folder, which acts as the next start
 * of the game.
 */
namespace Corvel.Model.Tests.Content;

using System.Security.Cryptography;
using System.Text;

public sealed class ClientContentServiceTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory().FullName;
    readonly FakeLog log = new();
    readonly FileServer server = new(new() { ["/a"] = Bytes("A"), ["/b"] = Bytes("B"), ["/c"] = Bytes("C"), ["/d"] = Bytes("D"), ["/e"] = Bytes("E") });
    readonly ClientContentService service;

    /// <summary>
    /// Start uses root and log, and a field initializer cannot call an instance method, so the
    /// service is made here.
    /// </summary>
    public ClientContentServiceTests() => service = Start();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(root, recursive: true);
    }

    /// <summary>
    /// Recipes may keep 9 documents; other types such as Picture get null for their limit.
    /// </summary>
    sealed class KeepRecipes : IContentCacheConfiguration
    {
        public string GameVersion => "1.0";

        public int? GetMaxCacheItems(string contentType) => contentType == "Recipe" ? 9 : null;
    }

    [Fact]
    public async Task ADocumentIsThePartsOfItsAnswerInOrder()
    {
        var file = Path.Combine(root, "part");
        File.WriteAllText(file, "disk");
        // The parts are joined in the order of the items: "inline " + "A" + " " + "disk" + " " +
        // "A". The link to /a appears twice but must cost one request, as checked below.
        Assert.Equal("inline A disk A", await Load(Inline("inline "), Link("/a"), Inline(" "), new() { Url = "file://" + file }, Inline(" "), Link("/a")));
        // A part read from a local file is not taken into the cache.
        Assert.DoesNotContain(service.GetCachedChecksums("Recipe", "pie"), known => known.SequenceEqual(Md5("disk")));
        // A document without parts is empty content, not a failure, so the result is "" and not
        // null.
        Assert.Equal("", await Load());
        Assert.Single(server.Requests);
    }

    [Fact]
    public async Task ADocumentWaitsForTheEndOfATunnel()
    {
        // The first answer is broken, and the load has to get past it without the caller noticing.
        server.BrokenAnswers = 1;
        Assert.Equal("A", await Load(Link("/a")));
    }

    [Fact]
    public async Task TheSecondStartOfTheGameDownloadsNothing()
    {
        await Load(Link("/a"), Link("/b"));
        var nextStart = Start();
        var known = nextStart.GetCachedChecksums("Recipe", "pie");
        // The newest comes first, so B stands before A although the links were given as A, B.
        Assert.Equal([Md5("B"), Md5("A")], known);
        // These items carry only a checksum and no address, so they can be answered from the cache
        // alone. Following the order of known, they give "BA".
        Assert.Equal("BA", await Load(nextStart, [.. known.Select(checksum => new ClientContentItem { Checksum = checksum })]));
        Assert.Equal(2, server.Requests.Count);
        // The text for display shows the first six hex digits of each checksum.
        Assert.Equal("9d5ed6 7fc562", nextStart.GetLoadedChecksumsStringForUiDisplay("Recipe", "pie"));
    }

    [Fact]
    public async Task ADamagedFileIsFetchedAgain()
    {
        await Load(Link("/a"));
        File.WriteAllText(Path.Combine(root, "cache", "Recipe", Convert.ToHexStringLower(Md5("A"))), "x");
        // Without an address there is nowhere to fetch the part from, so the damaged file makes
        // the load fail. It also removes the entry, and the next load by link downloads again.
        Assert.Null(await Load(new ClientContentItem { Checksum = Md5("A") }));
        Assert.Empty(service.GetCachedChecksums("Recipe", "pie"));
        Assert.Equal("A", await Load(Link("/a")));
        Assert.Equal("A", await Load(new ClientContentItem { Checksum = Md5("A") }));
    }

    [Fact]
    public async Task AnErrorPageOrTheWrongBytesAreNoContent()
    {
        Assert.Null(await Load(Link("/missing")));
        // The server does answer this address, but with bytes that do not match the checksum.
        Assert.Null(await Load(new ClientContentItem { Url = server.Address + "/a", Checksum = Md5("B") }));
        Assert.Null(await service.LoadCdnContentAsync(server.Address + "/missing", "Recipe", file => file, default));
        Assert.Empty(service.GetCachedChecksums("Recipe", "pie"));
        // An address with an unsupported scheme throws, unlike a failed download, which only gives
        // null.
        await Assert.ThrowsAsync<InvalidOperationException>(() => Load(new ClientContentItem { Url = "ftp://server/a" }));
    }

    [Fact]
    public async Task FourDownloadsRunAtOnce()
    {
        var (arrivals, gate) = (new SemaphoreSlim(0), new TaskCompletionSource());
        var (requests, responses) = (0, 0);
        server.BeforeAnswer = path =>
        {
            // Each arriving request is counted before it is held, so the test can wait for four of
            // them without guessing at times. Only /e is answered at once.
            arrivals.Release();
            return path == "/e" ? Task.CompletedTask : gate.Task;
        };
        var items = new[] { "/a", "/b", "/c", "/d", "/x", "/y" }.Select(path => Link(path)).ToList();
        // The callbacks may run on several threads at once, which is why they count with
        // Interlocked.
        var loading = service.LoadContentAsync(Guid.NewGuid(), "Recipe", "pie", items,
            () => Interlocked.Increment(ref requests), _ => Interlocked.Increment(ref responses), default);
        for (var i = 0; i < 4; i++)
            await arrivals.WaitAsync();
        // A single file does not wait behind documents; meanwhile a fifth document would have come.
        Assert.Equal("E", await service.LoadCdnContentAsync(server.Address + "/e", "Picture", Encoding.UTF8.GetString, default));
        // Four documents have been requested so far. The server has seen five requests because /e
        // reaches it without going through the callbacks.
        Assert.Equal((4, 5), (requests, server.Requests.Count));
        gate.SetResult();
        // The server has no /x and /y, so the load fails as a whole, yet all six items still
        // report a request and a response.
        Assert.False(await loading);
        Assert.Equal((6, 6), (requests, responses));
    }

    [Fact]
    public async Task LoadsThatMeetShareOneDownload()
    {
        var (arrival, gate) = (new TaskCompletionSource(), new TaskCompletionSource());
        server.BeforeAnswer = _ =>
        {
            arrival.TrySetResult();
            return gate.Task;
        };
        var first = Load(Link("/a"));
        // The second load may start only once the first has reached the server, and the gate opens
        // after that. Opened earlier, the second could be served from the cache and nothing would
        // be shared.
        await arrival.Task;
        var second = Load(Link("/a"));
        gate.SetResult();
        Assert.Equal(("A", "A"), (await first, await second));
        Assert.Single(server.Requests);
        Assert.Single(log.Entries, entry => entry.EndsWith("already downloading, using existing task", StringComparison.Ordinal));
    }

    [Fact]
    public async Task ADownloadGoesOnForWhoeverStillWaits()
    {
        var (arrival, gate) = (new TaskCompletionSource(), new TaskCompletionSource());
        server.BeforeAnswer = _ =>
        {
            arrival.TrySetResult();
            return gate.Task;
        };
        using var patience = new CancellationTokenSource();
        var first = service.LoadContentAsync(Guid.NewGuid(), "Recipe", "pie", [Link("/a")], null, null, patience.Token);
        await arrival.Task;
        var second = Load(Link("/a"));
        await patience.CancelAsync();
        // The first load ends while the gate is still closed, so a caller who gives up does not
        // wait for the download. The download itself must live on for the second caller.
        Assert.False(await first);
        gate.SetResult();
        Assert.Equal("A", await second);
        Assert.Single(server.Requests);
    }

    [Fact]
    public async Task ACancelledLoadLeavesNothingBehind()
    {
        using var cancellation = new CancellationTokenSource();
        // The cancellation comes while the server is answering, in the middle of the download.
        server.BeforeAnswer = _ => cancellation.CancelAsync();
        var id = Guid.NewGuid();
        Assert.False(await service.LoadContentAsync(id, "Recipe", "pie", [Link("/a")], null, null, cancellation.Token));
        Assert.Null(service.GetContent(id));
        server.BeforeAnswer = _ => Task.CompletedTask;
        // The same address loads normally afterwards, so the cancelled download must not remain
        // registered as running.
        Assert.Equal("A", await Load(Link("/a")));
    }

    ClientContentService Start() => new(Path.Combine(root, "cache"), new KeepRecipes(), log);

    Task<string?> Load(params ClientContentItem[] items) => Load(service, items);

    static async Task<string?> Load(ClientContentService service, ClientContentItem[] items)
    {
        var id = Guid.NewGuid();
        var isLoaded = await service.LoadContentAsync(id, "Recipe", "pie", [.. items], null, null, default);
        var content = service.GetContent(id);
        Assert.Equal(isLoaded, content is not null);
        // Content is handed out once: the first GetContent takes it away, and a second call with
        // the same id gets null.
        Assert.Null(service.GetContent(id));
        return content is null ? null : Encoding.UTF8.GetString(content);
    }

    ClientContentItem Link(string path) => new() { Url = server.Address + path };

    static ClientContentItem Inline(string text) => new() { Content = Bytes(text), Checksum = MD5.HashData(Bytes(text)) };

    static byte[] Md5(string text) => MD5.HashData(Bytes(text));

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);
}
