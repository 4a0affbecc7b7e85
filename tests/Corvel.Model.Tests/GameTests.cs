/*
 * Drives game sessions through their public calls, with fake services and a local file server in
 * place of the live ones. One test downloads content into a temporary folder, lets a session
 * consume it and reads the resulting config. The others pass the bytes of a player's save from one
 * session to the next, or alter the save's version first.
 */
namespace Corvel.Model.Tests;

public sealed class GameTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class per test, so tests share neither this folder nor
    /// the services, and Dispose can delete the folder with all that was downloaded.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly FakeGameServices services = new();

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task ASessionReadsTheDocumentsThatWereDownloadedForIt()
    {
        using var server = new FileServer(new()
        {
            ["/patch"] = """{"TargetType":"ConfigDefinition","IdSelector":"Oven*","Field":"LongValue","Multiplier":{"Value":98304}}"""u8.ToArray(),
            ["/config"] = """{"ConfigDefinition":[{"Id":"OvenHeat","LongValue":100}]}"""u8.ToArray(),
            ["/newer"] = """{"ConfigDefinition":[{"Id":"OvenHeat","LongValue":200},{"Id":"Shelves","LongValue":3}]}"""u8.ToArray(),
        });
        var downloads = new ClientContentService(folder, null, services.Log);
        // Connects the two halves of the test: when the session asks its services for content by
        // id, it gets what the downloader stored under that id.
        services.Answers["ContentService.GetContent"] = arguments => downloads.GetContent((Guid)arguments[0]!);
        var session = CreateSession();

        async Task Load(string type, string path, params string[] files)
        {
            // Download and consumption must use the same id, or the session would ask for content
            // that was not loaded.
            var id = Guid.NewGuid();
            var items = files.Select(file => new ClientContentItem { Url = server.Address + file }).ToList();
            Assert.True(await downloads.LoadContentAsync(id, type, path, items, null, null, default));
            session.ConsumeContent(services, id, type, path);
        }

        await Load("DataPatch[]", "DataPatch", "/patch");
        await Load("JsonConfigData", "JsonConfigData", "/config", "/newer");
        var config = session.ContentManager.GetConfigProvider();
        // The later file wins, so OvenHeat starts at 200, and the patch multiplies it by 98304 /
        // 65536 = 1.5 to give 300. Shelves does not match "Oven*" and stays 3.
        Assert.Equal((300, 3), (config.GetConfig<long>("OvenHeat"), config.GetConfig<long>("Shelves")));
    }

    [Fact]
    public void ANewPlayerComesBackInTheNextSession()
    {
        var (first, next) = (CreateSession(), CreateSession());
        // Empty data makes a new player, and loading returns the bytes to store; fed to the second
        // session, they must come back unchanged.
        var saved = LoadPlayer(first, []);
        Assert.Equal(saved, LoadPlayer(next, saved));
        Assert.Equal(((PlayerModel)first.Primary).PlayerInfo.LocatorToken, ((PlayerModel)next.Primary).PlayerInfo.LocatorToken);
    }

    [Fact]
    public void ASaveOfANewerGameIsRefused()
    {
        var envelope = ModelEnvelope.Load(LoadPlayer(CreateSession(), []), null);
        envelope.ModelVersion = "999.0.0";
        var failure = Assert.Throws<NewerDataException>(() => LoadPlayer(CreateSession(), envelope.Save()));
        Assert.StartsWith("Trying to migrate ModelEnvelope (Corvel.Model.PlayerModel version 999.0.0) yet newest known version is ", failure.Message);
    }

    GameManager CreateSession() => (GameManager)new Game(disableAnalytics: true).CreateSession(
        new CommandPipelineCreateSessionContext(services.Log, "1.0"));

    /// <summary>Returns the bytes to store for the player.</summary>
    static byte[] LoadPlayer(GameManager session, byte[] data) =>
        [.. session.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = data }).Data];
}
