/*
 * Holds the services through which commands act, together with the time and number of the command
 * at hand. CreateDefault builds the usual set for a device, in which several services share one
 * log and one storage. The offline flag decides only what the context reports and whether the
 * discovery service gets a folder; the other services are built alike in both cases.
 */
namespace Orlend.Sdk.Pipeline;

/// <summary>The services that commands reach on the device.</summary>
public sealed class PlexaCommandExecutionContext : IClientCommandExecutionContext
{
    public required IAnalyticService AnalyticService { get; set; }
    public required IStorageService StorageService { get; set; }
    public required IBrokerService BrokerService { get; set; }
    public required IContentService ContentService { get; set; }
    public required ILoggingService LoggingService { get; set; }
    public required IDiscoveryService DiscoveryService { get; set; }
    public required IIapService IapService { get; set; }
    public required IInboxService InboxService { get; set; }
    public required IWalletService WalletService { get; set; }
    /// <summary>
    /// CreateDefault leaves this null, as it does SegmentationService and AnalyticsValueManager, so
    /// commands that use them have to allow for null.
    /// </summary>
    public ISupportService? SupportService { get; set; }
    public required ISharedModelService SharedModelService { get; set; }
    public required ICommunicationService CommunicationService { get; set; }
    public required ILeaderboardService LeaderboardService { get; set; }
    public ISegmentationService? SegmentationService { get; set; }
    public required IModerationService ModerationService { get; set; }
    public IClientAnalyticsManager? ClientAnalyticsManager { get; set; }
    public IAnalyticsValueManager? AnalyticsValueManager { get; set; }
    /// <summary>
    /// Time and Sequence belong to the context and not to a command: a command that needs them
    /// later must take its own copy, as the next one overwrites them.
    /// </summary>
    public long Time { get; set; }
    public long Sequence { get; set; }
    public bool Offline { get; set; }

    /// <summary>Wires the device's own services; models are kept below the given folder.</summary>
    /// <param name="reporter">What takes the client's reports to a game service; without one nobody does.</param>
    public static PlexaCommandExecutionContext CreateDefault(
        string persistentDataPath, IClientContentService contentService, bool offline, bool enableModelCaching, ClientAnalyticsManager? reporter = null)
    {
        var log = new PlexaLoggingService(nameof(PlexaCommandExecutionContext));
        // Made ahead of the rest because the context, the shared models and the broker must all be
        // handed the same instance.
        var storage = new ClientStorageService(persistentDataPath, log, enableModelCaching);
        // The wallet service starts without a model, and GetPendingPurchases throws until
        // SetWalletModel has been called. Without a reporter an OfflineClientAnalyticsManager is
        // put in, online too, so ClientAnalyticsManager is not null here.
        return new()
        {
            Offline = offline,
            AnalyticService = new PlexaAnalyticService(),
            ContentService = contentService,
            LoggingService = log,
            IapService = new PlexaIapService(),
            InboxService = new ClientInboxService(),
            WalletService = new PlexaWalletService(),
            StorageService = storage,
            SharedModelService = new ClientSharedModelService(storage, new LogAdapter(LogManager.GetLogger<PlexaBrokerService>())),
            BrokerService = new PlexaBrokerService(storage),
            DiscoveryService = new PlexaDiscoveryService(offline ? persistentDataPath : null),
            CommunicationService = new PlexaCommunicationService(),
            LeaderboardService = new PlexaLeaderboardService(),
            ModerationService = new PlexaModerationService(),
            ClientAnalyticsManager = reporter ?? (IClientAnalyticsManager)new OfflineClientAnalyticsManager(),
        };
    }
}
