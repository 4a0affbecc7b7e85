/*
 * Tests what the game offers to support staff: views of a player or shared model, a search index
 * and actions carried out on a player. The constructor builds its own GameManager, because
 * BakerySession passes no views and an empty index definition. It loads a new player first and
 * then creates the shared model manager. Views come back as JSON in UTF-8, with rows as nested
 * arrays, so one row with the value 4 is [[4]].
 */
namespace Corvel.Model.Tests.Framework;

using System.Text;

public sealed class SupportTests
{
    readonly FakeGameServices services = new();
    readonly GameManager game;

    public SupportTests()
    {
        game = new GameManager(
            BakerySession.Serializer,
            [],
            new DefaultSupportViewDefinitionProvider(
            [
                new("loaves", (_, player, view) => view.AddRow().AddValue(((Baker)player).Loaves)),
                new("broken", (_, _, view) => view.AddValue(1)),
            ]),
            new SupportSearchIndexDefinition { GetParameters = _ => new() { ["a"] = "1", ["c"] = "3" } },
            [new SharedModelViewDefinition<Guild>((guild, view) => view.AddView("stock").AddRow().AddValue(guild.Flour))],
            () => new Baker { Loaves = 4 },
            new CommandPipelineCreateSessionContext(services.Log, "1.0"),
            null);
        game.LoadPrimaryModel<Baker>([]);
        game.CreateSharedModelManager();
    }

    [Fact]
    public void WhoeverHasNoDataIsANewPlayer()
    {
        // No data is set at all here. The 4 comes from the factory, which shows that a new baker
        // was made.
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary });
        Assert.Equal("[[4]]", Encoding.UTF8.GetString(game.BuildSupportView("loaves")!));
    }

    [Fact]
    public void AViewShowsThePlayerAndABrokenOneIsOnlyLogged()
    {
        Assert.Equal(["loaves", "broken"], game.SupportViews);
        Assert.Equal("[[4]]", Encoding.UTF8.GetString(game.BuildSupportView("loaves")!));
        // A view that fails and a view nobody defined both give null instead of an exception, and
        // together they leave the two errors counted below.
        Assert.Null(game.BuildSupportView("broken"));
        Assert.Null(game.BuildSupportView("unheard of"));
        Assert.Equal(2, services.Log.Errors.Count());
    }

    /// <summary>
    /// The current index is a=1 and c=3. Against a previous a=1 and b=2, the unchanged a is left
    /// out, c is listed as new and b, now gone, with its old value. Null and an empty index both
    /// list everything.
    /// </summary>
    [Theory]
    [InlineData("""{"a":"1","b":"2"}""", "b=2 c=3")]
    [InlineData("{}", "a=1 c=3")]
    [InlineData(null, "a=1 c=3")]
    public void TheSearchIndexListsWhatChanged(string? previous, string expected)
    {
        var index = game.BuildSupportSearchIndex(previous is null ? null : Encoding.UTF8.GetBytes(previous))!;

        // The sorted dictionary makes the result independent of the order in which entries were
        // written.
        var entries = BakerySession.Serializer.Deserialize<SortedDictionary<string, string>>(index)!;
        Assert.Equal(expected, string.Join(' ', entries.Select(entry => $"{entry.Key}={entry.Value}")));
    }

    [Fact]
    public void ASharedModelShowsItsView()
    {
        var id = Guid.NewGuid();
        game.SharedModelManager.LoadModel(id, BakerySession.Serializer.SerializeWithType(new Guild { Flour = 6 }));
        var stream = new MemoryStream();

        // The result is the name of the model's type; the view itself goes into the stream.
        Assert.Equal(typeof(Guild).FullName, game.BuildSharedModelView(id, stream));
        Assert.Equal("""{"stock":[[6]]}""", Encoding.UTF8.GetString(stream.ToArray()));
    }

    /// <summary>
    /// A command of the game is looked up by full name and sent to the inbox; an unknown name fails
    /// before anything is sent. Blocking a player needs no command, so it is consumed without a
    /// Send.
    /// </summary>
    [Theory]
    [InlineData(SupportCommandType.GameDefined, nameof(ReplaceLoavesCommand), "Received Send Consumed")]
    [InlineData(SupportCommandType.GameDefined, "NoSuchCommand", "Received Failed")]
    [InlineData(SupportCommandType.BlockPlayer, "", "Received Consumed")]
    public void ASupportActionBecomesAnInboxMessageAndReportsHowItWent(
        SupportCommandType type, string command, string expected)
    {
        game.ExecuteSupportCommand(new SupportContext(services, type, $"{typeof(Baker).Namespace}.{command}"));

        // Operations are recorded as service and method joined by a dot; only the method is
        // compared.
        Assert.Equal(expected.Split(' '), services.Calls.Select(call => call.Operation.Split('.')[1]));
    }

    [Fact]
    public void AModelOfUnknownTypeIsNotLoaded()
    {
        // A description whose type is not set counts as Unknown.
        var failure = Assert.Throws<NotSupportedException>(() => game.LoadModel(new LoadModelDescription()));
        Assert.Equal("Unable to load model of type Unknown", failure.Message);
    }

    /// <summary>
    /// All its services come from the same fake, so support and inbox calls land in one list in the
    /// order they happened.
    /// </summary>
    sealed record SupportContext(FakeGameServices Services, SupportCommandType CommandType, string Name) : ISupportContext
    {
        public ILoggingService LoggingService => Services.LoggingService;

        public ISupportService SupportService => Services.SupportService!;

        public IInboxService InboxService => Services.InboxService;

        public SupportExecuteState State => SupportExecuteState.SessionOnline;

        /// <summary>
        /// Set once per context, so each read during an action gives the same id.
        /// </summary>
        public Guid ActionId { get; } = Guid.NewGuid();

        public ISupportCommand GetCommand(Type commandType) => (ISupportCommand)Activator.CreateInstance(commandType)!;
    }
}
