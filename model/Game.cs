namespace Corvel.Model;

/// <summary>Where a session of the game begins, on the device as on the server.</summary>
public sealed class Game(bool disableAnalytics = false) : IGameEntryPoint2
{
    static ILoggingService? _loggingService;

    /// <summary>Made for the first session and shared by all.</summary>
    static readonly Lazy<ContentDefinition[]> AllDefinitions =
        new(() => GameContentDefinitionProvider.ProvideContentDefinitions(_loggingService));

    public static IEnumerable<ContentDefinition> ContentDefinitions => AllDefinitions.Value;

    public IGameSession CreateSession(ICreateSessionContext context)
    {
        _loggingService = context.Services.GetService<ILoggingService>();
        var serializer = new JsonSerializer();
        var gameManager = new GameManager(
            serializer,
            AllDefinitions.Value,
            new DefaultSupportViewDefinitionProvider(SupportViews.Definitions.Values),
            new SupportSearchIndexDefinition { GetParameters = SearchIndex.GetParameters },
            sharedModelViewDefinitions: [],
            createPrimaryModel: () => new PlayerModel(),
            context,
            CreateMigrationService(serializer));
        gameManager.ModelManager.AddFilter(new SetupTimeFilter());
        if (disableAnalytics) gameManager.AnalyticsManager.Enabled = false;
        return gameManager;
    }

    public IGameSession CreateSession(CreateSessionContext context) =>
        throw new NotImplementedException("Sessions are created from an ICreateSessionContext.");

    /// <summary>Saves carry the version of their data, so old ones must be brought up to date before they are saved again.</summary>
    static ModelMigrationService CreateMigrationService(ISerializer serializer)
    {
        var log = _loggingService ?? new LogAdapter(LogManager.GetLogger<Game>());
        return new ModelMigrationService(new ModelMigrationContext(serializer, log))
            .WithModel<PlayerModel>()
            .WithModel<CampaignProgressModel>();
    }
}
