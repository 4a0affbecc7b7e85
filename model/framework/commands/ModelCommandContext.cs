/*
 * Gives commands one place from which to reach the game services. Most methods turn their argument
 * into bytes with the serializer and forward them to one service of BroxContext, adding PublicId
 * where the service needs to know the player. BroxContext is not set by the constructor, so it
 * must be assigned before any of these methods is called. Name and text checks are tested here
 * first, and purchases are remembered here; otherwise the services do the work.
 */
namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// All that an executing command can reach: its time, the player's identity, content, models and the game services.
/// One context serves the whole session; only the services and the time change from command to command.
/// </summary>
public sealed class ModelCommandContext
{
    /// <summary>
    /// Both limits are inclusive and count UTF-16 units: a name of 100 passes, one of 101 is
    /// refused, and an emoji outside the basic plane counts as two.
    /// </summary>
    const int MaxNameLength = 100;
    const int MaxTextLength = 1000;

    readonly ISerializer _serializer;
    /// <summary>
    /// Transaction ids seen by this context. They live in memory only, so a new context starts with
    /// none.
    /// </summary>
    readonly HashSet<Guid> _consumedPurchases = [];

    /// <summary>The game services of the running command.</summary>
    public ICommandExecutionContext2 BroxContext { get; set; } = null!;

    /// <summary>The running command's time in Unix milliseconds.</summary>
    public long Time { get; set; }

    public Guid PublicId { get; set; }

    public IContentManager ContentManager { get; set; }

    public IAnalyticsManager AnalyticsManager { get; set; }

    public IModelManager ModelService { get; set; }

    public IContentRefResolver ContentRefResolver { get; set; }

    public ICreateSessionContext CreateSessionContext { get; set; }

    /// <summary>
    /// Sets what stays for the session; BroxContext and Time are left for whoever runs the commands
    /// to assign.
    /// </summary>
    public ModelCommandContext(Guid publicId, IContentManager contentManager, IAnalyticsManager analyticsManager,
        IModelManager modelManager, ISerializer serializer, IContentRefResolver contentRefResolver,
        ICreateSessionContext createSessionContext)
    {
        PublicId = publicId;
        ContentManager = contentManager;
        AnalyticsManager = analyticsManager;
        ModelService = modelManager;
        _serializer = serializer;
        ContentRefResolver = contentRefResolver;
        CreateSessionContext = createSessionContext;
    }

    /// <summary>
    /// Goes to the shared model service to be executed, whereas PublishMessage hands its payload to
    /// the broker service; both name this player as the sender.
    /// </summary>
    public void PublishCommand(Guid brokerId, ISharedCommand command) =>
        BroxContext.SharedModelService.Execute(brokerId, PublicId, _serializer.SerializeWithType(command));

    public void PublishMessage(Guid brokerId, ISharedMessage message) =>
        BroxContext.BrokerService.Publish(brokerId, PublicId, _serializer.SerializeWithType(message));

    /// <summary>Asks for the channel's messages with the given sequence numbers again.</summary>
    public void RequestMessages(Guid brokerId, long from, long to) => BroxContext.BrokerService.Sync(brokerId, from, to);

    /// <summary>
    /// The whole model travels as bytes, so changing the given object afterwards does not alter
    /// what was sent.
    /// </summary>
    public void CreateSharedModel(SharedModel sharedModel) =>
        BroxContext.SharedModelService.CreateSharedModel(_serializer.SerializeWithType(sharedModel));

    public void LoadSharedModel(Guid id) => BroxContext.SharedModelService.LoadSharedModel(id);

    public void LoadSharedModel(SharedModelRef sharedModelRef) => LoadSharedModel(sharedModelRef.Id);

    public void UnloadSharedModel(Guid id) => BroxContext.SharedModelService.UnloadSharedModel(id);

    public void UnloadSharedModel(SharedModelRef sharedModelRef) => UnloadSharedModel(sharedModelRef.Id);

    /// <summary>
    /// Files the entry under the player's own id; the overload with a string lets the caller choose
    /// the key.
    /// </summary>
    public void SaveDiscoverable(IDiscoverable discoverable) =>
        BroxContext.DiscoveryService.SaveDiscoverable(PublicId, discoverable);

    public void SaveDiscoverable(IDiscoverable discoverable, string id) =>
        BroxContext.DiscoveryService.SaveDiscoverable(id, discoverable);

    /// <summary>
    /// The wallet is a shared model. An empty WalletId means that the player has none yet, so a
    /// fresh WalletModel is sent for creation; otherwise the existing one is loaded by its id.
    /// </summary>
    public void LoadOrCreateWallet()
    {
        var wallet = BroxContext.WalletService;
        if (wallet.WalletId == Guid.Empty)
            wallet.Create(_serializer.SerializeWithType(new WalletModel()));
        else
            LoadSharedModel(wallet.WalletId);
    }

    public void SendWalletCommand(ISharedCommand command) =>
        BroxContext.WalletService.Send(_serializer.SerializeWithType(command));

    /// <summary>Asks for a store purchase to be validated; each transaction counts once in a session.</summary>
    public void ValidatePurchase(Guid transactionId, Guid productId)
    {
        BroxContext.WalletService.ValidatePurchase(transactionId, productId);
        // Add returns false for an id that is already in the set, which turns a repeated
        // transaction into an exception.
        if (!_consumedPurchases.Add(transactionId))
            throw new InvalidOperationException($"Purchase already consumed, transaction id {transactionId}");
    }

    /// <summary>
    /// The service takes the recipients first, so the arguments are passed on in another order than
    /// they arrive.
    /// </summary>
    public void NotificationSendPush(string message, string androidTitle, int iosBadgeNumber, List<Guid> publicIds) =>
        BroxContext.CommunicationService.SendPush(publicIds, message, androidTitle, iosBadgeNumber);

    /// <summary>
    /// The time is in Unix seconds, while Time is in milliseconds: a Time of 1,700,000,000,000
    /// corresponds to 1,700,000,000 here. Keep the request id, since cancelling needs it.
    /// </summary>
    public void NotificationSendPushScheduled(string requestId, string message, string androidTitle, int iosBadgeNumber,
        List<Guid> publicIds, long scheduledTimeEpochSeconds) =>
        BroxContext.CommunicationService.SendPushScheduled(
            requestId, publicIds, message, androidTitle, iosBadgeNumber, scheduledTimeEpochSeconds);

    [Obsolete("Sends nothing. Give a request id, by which the message can be cancelled.")]
    public void NotificationSendPushScheduled(string message, string androidTitle, int iosBadgeNumber,
        List<Guid> publicIds, long scheduledTimeEpochSeconds)
    {
    }

    /// <summary>
    /// Expects the request ids that were given when the messages were scheduled.
    /// </summary>
    public void CancelScheduledPushNotification(List<string> scheduledNotificationIds) =>
        BroxContext.CommunicationService.CancelPush(scheduledNotificationIds);

    /// <summary>Puts the command into this player's inbox.</summary>
    public void SendTrustedCommand(TrustedCommand command) =>
        BroxContext.InboxService.Send((byte)InboxMessageType.TrustedCommand, _serializer.SerializeWithType(command));

    /// <summary>Has a player's name moderated; the answer arrives later under the request id.</summary>
    public void CheckName(long requestId, string name, string? language = null) =>
        CheckValue(ModerationValueType.Name, nameof(name), name, MaxNameLength, language, requestId);

    /// <summary>Has a player's text moderated; the answer arrives later under the request id.</summary>
    public void CheckText(long requestId, string text, string? language = null) =>
        CheckValue(ModerationValueType.Text, nameof(text), text, MaxTextLength, language, requestId);

    /// <summary>
    /// Shared path of CheckName and CheckText. The moderation service is reached only when both
    /// tests pass; a refused value is logged and then thrown, so no answer will follow for its
    /// request id. The parameter name is handed in so that the exception names the caller's
    /// argument.
    /// </summary>
    void CheckValue(ModerationValueType type, string parameter, string value, int maxLength, string? language, long requestId)
    {
        if (value is null)
        {
            BroxContext.LoggingService.Error(() => $"CheckValue failed. {type} is null.");
            throw new ArgumentNullException(parameter);
        }
        if (value.Length > maxLength)
        {
            BroxContext.LoggingService.Error(() => $"CheckValue failed. {type} length exceeds {maxLength} characters.");
            throw new ArgumentException($"{type} is longer than {maxLength} characters", parameter);
        }
        // A null language is passed on as it is; requests built by ProfanityCheckRequest carry "*"
        // instead.
        BroxContext.ModerationService.CheckValue(type, value, language, requestId);
    }
}
