namespace Orlend.Sdk.Pipeline;

using System.Text.RegularExpressions;

/// <summary>Passes a check to whoever answers for the moderation service; online that is the service itself.</summary>
public sealed class PlexaModerationService : IModerationService
{
    public event Action<ModerationValueType, string, string?, long>? OnModerationRequest;

    public void CheckValue(ModerationValueType type, string value, string? language, long requestId) =>
        OnModerationRequest?.Invoke(type, value, language, requestId);

    /// <summary>Two words let developers see what a refusal looks like, wherever no real moderator reads. Terror is none of them.</summary>
    public static ModerationStatus Judge(string value) =>
        HasWord(value, "profane") ? ModerationStatus.Fail
        : HasWord(value, "error") ? ModerationStatus.Error
        : ModerationStatus.Pass;

    static bool HasWord(string text, string word) => Regex.IsMatch(text, $@"\b{word}\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
}

/// <summary>Push messages are the game service's business.</summary>
public sealed class PlexaCommunicationService : ICommunicationService
{
    public void SendPush(List<Guid> publicIds, string message, string androidTitle, int iosBadgeNumber)
    {
    }

    public void SendPushScheduled(
        string requestId, List<Guid> publicIds, string message, string androidTitle, int iosBadgeNumber, long scheduledTimeEpochSeconds)
    {
    }

    public void CancelPush(List<string> scheduledNotificationIds)
    {
    }
}

/// <summary>Leaderboards reach the client through the pipeline.</summary>
public sealed class PlexaLeaderboardService : ILeaderboardService
{
    public void Get(string leaderboardId, int count)
    {
    }

    public void UpdateOrAdd(string leaderboardId, string entryId, int change)
    {
    }

    public void Replace(string leaderboardId, string entryId, int value)
    {
    }

    public void ReplaceWhenGreater(string leaderboardId, string entryId, int value)
    {
    }

    public void ReplaceWhenLess(string leaderboardId, string entryId, int value)
    {
    }

    public void GetPosition(long requestId, string leaderboardId, string entryId)
    {
    }

    public void Get(Guid leaderboardId, int count)
    {
    }

    public void UpdateOrAdd(Guid leaderboardId, string entryId, int change)
    {
    }

    public Task<LeaderboardEntry?> GetEntryAsync(string leaderboardId, string entryId) => Task.FromResult<LeaderboardEntry?>(null);

    public Task<LeaderboardEntry?> GetEntryAsync(Guid leaderboardId, string entryId) => Task.FromResult<LeaderboardEntry?>(null);
}

/// <summary>The service runs the same commands and reports what they did; the device need not.</summary>
public sealed class PlexaAnalyticService : IAnalyticService
{
    public Guid SendEvent(string eventType, Dictionary<string, string> properties) => Guid.Empty;

    public void SendEvent(AnalyticsEvent analyticsEvent)
    {
    }

    public void RequestValue(long requestId, AnalyticsValueType valueType)
    {
    }
}

/// <summary>Purchases are validated by the game service.</summary>
public sealed class PlexaIapService : IIapService
{
    public void Validate(Guid transactionId, PurchaseProduct product, PurchaseReceipt receipt)
    {
    }

    public void UpdatePurchaseStatus(Guid transactionId, PurchaseStatus status)
    {
    }

    public void UpdatePurchaseStatus(Guid transactionId, PurchaseStatus status, string message)
    {
    }
}

/// <summary>Knows the wallet on the device; the purchases in it change on the service.</summary>
public sealed class PlexaWalletService : IClientWalletService
{
    IWalletModel? _wallet;

    public Guid WalletId { get; private set; } = Guid.NewGuid();

    public void Create(byte[] data)
    {
    }

    public void Send(byte[] payload)
    {
    }

    public void ValidatePurchase(Guid transactionId, Guid productId)
    {
    }

    public List<Purchase> GetPendingPurchases() =>
        (_wallet ?? throw new InvalidOperationException("SetWalletModel must be called first")).GetPendingPurchases();

    public void SetWalletModel(Guid walletId, IWalletModel walletModel)
    {
        if (_wallet is not null) throw new InvalidOperationException("Wallet model already loaded");
        (WalletId, _wallet) = (walletId, walletModel);
    }
}
