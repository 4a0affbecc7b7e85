namespace Orlend.Sdk.Pipeline;

/// <summary>Everything that the pipeline reports; handlers run on the thread that drives it.</summary>
public interface ICommandPipelineEvents
{
    /// <summary>The player's model is there; the text is the service's version.</summary>
    event Action<IPrimaryModel, string> OnSessionCreated;

    event Action<byte[]> OnDeviceTokenCreated;
    event Action<IDictionary<string, string>> OnServiceTokensCreated;
    event Action<SdkTransportError, string> OnError;
    event Action<ServerStatus> OnServerStatus;

    /// <summary>The device's clock went back; the number says how far, in milliseconds.</summary>
    event Action<long, string> OnDeviceTimeEarlierThanPreviousCommand;

    /// <summary>A shared model was loaded, or is not available.</summary>
    event Action<Guid, SharedModel?> OnSharedModel;

    event Action<Guid> OnSharedModelUnload;
    event SharedMessageDelegate OnSharedMessage;
    event BrokerSubscriptionDelegate OnSubscribeBroker;
    event Action<string, byte[]> OnSharedModelChanged;
    event Action<Guid> OnUnsubscribeBroker;
    event Action<IModelCommand> OnCommandExecuted;
    event LeaderboardDelegate OnGetLeaderboard;
    event LeaderboardEntryIndexDelegate OnLeaderboardGetEntryIndex;
    event Action<ModerationResponse> OnModerationResponse;
    event Action<CommandPipelineEventArgs> OnClientEvent;
    event Action<IClientAnalyticsEvent> OnSendAnalytics;
    event Action<AnalyticsResponseStatus, AnalyticsValueType, int> OnAnalyticsValueResponse;
    event Action OnLogout;

    void RegisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted);

    void UnregisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted);
}

public delegate void SharedMessageDelegate(Guid brokerId, long sequence, Guid senderId, ISharedMessage message);

public delegate void BrokerSubscriptionDelegate(Guid id, long brokerSequence, long requestId);

public delegate void LeaderboardDelegate(string id, int count, int skip, List<LeaderboardEntry> entries);

public delegate void LeaderboardEntryIndexDelegate(
    long requestId, LeaderboardResponseStatus responseStatus, string leaderboardId, string leaderboardEntryId, int leaderboardEntryIndex);
