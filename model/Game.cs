namespace Corvel.Model;

/// <summary>Where a session of the game begins, on the device as on the server.</summary>
public sealed class Game(bool disableAnalytics = false) : IGameEntryPoint2
{
    static ILoggingService? s_loggingService;

    /// <summary>Made for the first session and shared by all.</summary>
    static readonly Lazy<ContentDefinition[]> s_contentDefinitions =
        new(() => GameContentDefinitionProvider.ProvideContentDefinitions(s_loggingService));

    public static IEnumerable<ContentDefinition> ContentDefinitions => s_contentDefinitions.Value;

    public IGameSession CreateSession(ICreateSessionContext context)
    {
        s_loggingService = context.Services.GetService<ILoggingService>();
        var serializer = new JsonSerializer();
        var gameManager = new GameManager(
            serializer,
            s_contentDefinitions.Value,
            new DefaultSupportViewDefinitionProvider([]),
            new SupportSearchIndexDefinition(),
            sharedModelViewDefinitions: [],
            createPrimaryModel: () => new PlayerModel(),
            context,
            CreateMigrationService(serializer));
        gameManager.ModelManager.AddFilter(new SetupTimeFilter());
        if (disableAnalytics)
            gameManager.AnalyticsManager.Enabled = false;
        return gameManager;
    }

    public IGameSession CreateSession(CreateSessionContext context) =>
        throw new NotImplementedException("Sessions are created from an ICreateSessionContext.");

    /// <summary>Saves carry the version of their data, so old ones must be brought up to date before they are saved again.</summary>
    static ModelMigrationService CreateMigrationService(ISerializer serializer)
    {
        var log = s_loggingService ?? new LogAdapter(LogManager.GetLogger<Game>());
        return new ModelMigrationService(new ModelMigrationContext(serializer, log))
            .WithModel<PlayerModel>()
            .WithModel<CampaignProgressModel>();
    }
}
