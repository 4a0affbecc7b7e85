/*
 * Brings every shipped document, plus one patch, through ClientContentService into a game session,
 * from disk or from a local file server. StartGame loads all documents together, hands them to the
 * session and returns it, and AssertComplete then reads each one and checks that the patch took
 * effect. The cache lies in a temporary folder that lasts for one test, so a second StartGame in
 * the same test finds what the first one stored.
 */
namespace Corvel.Client.Tests.Content;

using System.Security.Cryptography;

/// <summary>The whole content on its way from where it lies to a session of the game.</summary>
public sealed class ContentDeliveryTests : IDisposable
{
    const string Patches = "DataPatch";
    const string SturdyHeroes = """{"TargetType":"CharacterDefinition","IdSelector":"Hero_*","Field":"BaseHealth","Multiplier":2}""";

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Each entry of the shipped folder except the .md files becomes one document under its file
    /// name. A directory is packed into a single byte array by DocumentFolder.
    /// </summary>
    readonly Dictionary<string, byte[]> documents = Directory.EnumerateFileSystemEntries(ShippedContent.Folder)
        .Where(entry => Path.GetExtension(entry) != ".md")
        .ToDictionary(entry => Path.GetFileName(entry), entry => Directory.Exists(entry) ? DocumentFolder.Read(ShippedContent.GetFolder(entry)) : File.ReadAllBytes(entry));
    readonly FileServer server;

    public ContentDeliveryTests()
    {
        // The patch must be added before the server is made, because the server receives a new
        // dictionary with the entries of this moment.
        documents[Patches] = System.Text.Encoding.UTF8.GetBytes(SturdyHeroes);
        server = new(documents.ToDictionary(document => "/" + document.Key, document => document.Value));
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task EveryDocumentIsReadFromDisk()
    {
        foreach (var (name, document) in documents)
            File.WriteAllBytes(Path.Combine(folder, name), document);

        AssertComplete(await StartGame("file://" + folder));
    }

    [Fact]
    public async Task EveryDocumentIsDownloadedOnceAndAgainOnlyWhenItsFileIsDamaged()
    {
        var (open, isCrowded) = (0, false);
        var fourAtOnce = new TaskCompletionSource();
        // The first three requests wait until a fourth is open, so the start could not finish if
        // fewer were sent together. A fifth request while four are still open would make the count
        // 5 and set isCrowded.
        server.BeforeAnswer = async _ =>
        {
            var now = Interlocked.Increment(ref open);
            if (now == 4) fourAtOnce.TrySetResult();
            if (now > 4) isCrowded = true;
            await fourAtOnce.Task;
            Interlocked.Decrement(ref open);
        };
        AssertComplete(await StartGame(server.Address));
        Assert.False(isCrowded);
        // Both lists are sorted and compared whole, so a document asked for twice fails just like
        // one never asked for.
        Assert.Equal(documents.Keys.Order(), server.Requests.Select(path => path[1..]).Order());

        server.Requests.Clear();
        AssertComplete(await StartGame(server.Address));
        Assert.Empty(server.Requests);

        // A cached item is named by the MD5 of its content in lower-case hex, below a folder for
        // its type. Overwriting it breaks that match, and just this document may be requested
        // again.
        var heroes = Path.Combine(folder, "cache", "JsonCharacterData", Convert.ToHexStringLower(MD5.HashData(documents["JsonCharacterData"])));
        File.WriteAllText(heroes, "{}");
        AssertComplete(await StartGame(server.Address));
        Assert.Equal(["/JsonCharacterData"], server.Requests);
    }

    /// <summary>A game service may send each file of a document by itself.</summary>
    [Fact]
    public void TheDeviceHasRoomForTwoVersionsOfEveryDocument()
    {
        KnownTypes.Register(typeof(ContentCacheConfiguration).Assembly);
        using var world = new World();
        var cache = Resources.Load<ContentCacheConfiguration>(nameof(ContentCacheConfiguration))!;
        Assert.All(documents.Keys, document =>
        {
            var folder = ShippedContent.GetFolder(Path.Combine(ShippedContent.Folder, document));
            var files = Directory.Exists(folder) ? DocumentFolder.Files(folder).Count() : 1;
            // A folder of 30 files needs room for 60 items, a single file for 2. A missing limit
            // is null, which makes the comparison false and fails too.
            Assert.True(cache.GetMaxCacheItems(TypeOf(document)) >= 2 * files, $"assets/ContentCacheConfiguration.xml: {TypeOf(document)} needs room for {2 * files} items");
        });
    }

    /// <summary>Loads all documents at once and hands them to a session.</summary>
    async Task<GameManager> StartGame(string source)
    {
        var services = new FakeGameServices();
        var downloads = new ClientContentService(Path.Combine(folder, "cache"), new KeepEverything(), services.Log);
        services.Answers["ContentService.GetContent"] = arguments => downloads.GetContent((Guid)arguments[0]!);
        // The first try gives no address for a document that the cache claims to have. If that
        // copy proves damaged, Load returns null, and the second try asks the cache again and can
        // name an address.
        var loads = await Task.WhenAll(documents.Select(async document =>
            (document.Key, Id: await Load(document.Key) ?? await Load(document.Key))));

        var session = (GameManager)new Game(disableAnalytics: true).CreateSession(new CommandPipelineCreateSessionContext(services.Log, "1.0"));
        // False sorts before true, so the patch is consumed first, ahead of the documents it
        // changes.
        foreach (var (document, id) in loads.OrderBy(load => load.Key != Patches))
            session.ConsumeContent(services, id!.Value, TypeOf(document), document);
        return session;

        // The game service names no address for what the device says it has.
        async Task<Guid?> Load(string document)
        {
            var checksum = MD5.HashData(documents[document]);
            var isKnown = downloads.GetCachedChecksums(TypeOf(document), document).Exists(known => known.SequenceEqual(checksum));
            var item = new ClientContentItem { Checksum = checksum, Url = isKnown ? null : $"{source}/{document}" };
            var id = Guid.NewGuid();
            return await downloads.LoadContentAsync(id, TypeOf(document), document, [item], null, null, default) ? id : null;
        }
    }

    static string TypeOf(string document) => document == Patches ? "DataPatch[]" : document;

    /// <summary>Whoever reads a document also checks it.</summary>
    void AssertComplete(GameManager session)
    {
        var content = session.ContentManager;
        // Some content is held by a lazy loader. Asking for its Value forces the reading, so an
        // error in the document shows here.
        Assert.All(documents.Keys, document => Assert.NotNull(
            content.GetContent<object>(document) is LazyContentLoader loader ? loader.Value : content.GetContent<object>(document)));
        Assert.Equal(
            ShippedContent.Load().GetCharacterProvider().Definitions.Select(hero => hero.BaseHealth * 2),
            content.GetCharacterProvider().Definitions.Select(hero => hero.BaseHealth));
    }

    sealed class KeepEverything : IContentCacheConfiguration
    {
        public string GameVersion => "1.0";

        public int? GetMaxCacheItems(string contentType) => 1;
    }
}
