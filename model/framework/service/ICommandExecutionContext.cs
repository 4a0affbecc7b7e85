namespace Brox.Sdk;

/// <summary>The game services that an executing command can reach.</summary>
public interface ICommandExecutionContext
{
    IAnalyticService AnalyticService { get; }

    IBrokerService BrokerService { get; }

    IContentService ContentService { get; }

    ILoggingService LoggingService { get; }

    IDiscoveryService DiscoveryService { get; }

    IIapService IapService { get; }

    IInboxService InboxService { get; }

    IWalletService WalletService { get; }

    /// <summary>Missing on the device.</summary>
    ISupportService? SupportService { get; }

    ISharedModelService SharedModelService { get; }

    ICommunicationService CommunicationService { get; }

    ILeaderboardService LeaderboardService { get; }

    /// <summary>Missing on the device.</summary>
    ISegmentationService? SegmentationService { get; }

    IModerationService ModerationService { get; }
}

/// <summary>The services together with the number and the time of the command that executes.</summary>
public interface ICommandExecutionContext2 : ICommandExecutionContext
{
    /// <summary>The command's number; for a shared command its number in the shared model's stream.</summary>
    long Sequence { get; }

    /// <summary>The command time in Unix milliseconds.</summary>
    long Time { get; }
}
