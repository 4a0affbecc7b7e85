namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// What a shared command sees while it runs. Every holder of the model runs the command, but its side effects outside the
/// model fire once: on the sender's device, or once for everybody, and never again when the command is replayed.
/// </summary>
public sealed class SharedCommandContext : ISharedModelViewInfo
{
    readonly ISerializer _serializer;
    readonly ModelStore<IModel>? _models;
    bool _updateHighestExecutedSequence;

    /// <summary>The local player.</summary>
    public Guid PublicId { get; set; }

    public Guid SharedModelId { get; }

    /// <summary>The player who sent the command that runs.</summary>
    public Guid SenderId { get; set; }

    public SharedModel SharedModel { get; }

    /// <summary>The highest command whose side effects have fired.</summary>
    public long HighestExecutedSequence { get; set; }

    public IContentManager ContentManager { get; }

    /// <summary>The game services of the running command.</summary>
    public ICommandExecutionContext2 BroxContext { get; set; } = null!;

    public IPrimaryModel PrimaryModel { get; }

    public ICreateSessionContext CreateSessionContext { get; set; }

    /// <summary>Whether the shared model can hold other models.</summary>
    public bool SupportsNestedModels => _models is not null;

    Guid ISharedModelViewInfo.Id => SharedModelId;

    long ISharedModelViewInfo.Sequence => HighestExecutedSequence;

    public SharedCommandContext(Guid publicId, Guid sharedModelId, SharedModel sharedModel, long highestExecutedSequence,
        ISerializer serializer, IContentManager contentManager, IPrimaryModel primaryModel,
        ICreateSessionContext createSessionContext)
    {
        PublicId = publicId;
        SharedModelId = sharedModelId;
        SharedModel = sharedModel;
        HighestExecutedSequence = highestExecutedSequence;
        _serializer = serializer;
        ContentManager = contentManager;
        PrimaryModel = primaryModel;
        CreateSessionContext = createSessionContext;
        if (sharedModel is INestedModelContainer container)
            _models = new ModelStore<IModel>(container, useNegativeRefIds: true);
    }

    /// <summary>Whether a side effect may fire now.</summary>
    public bool CanExecute(bool allowEverybody) =>
        (SenderId == PublicId || allowEverybody) && HighestExecutedSequence < BroxContext.Sequence;

    /// <summary>Remembers the command whose side effects fired, so that a replay fires none.</summary>
    public void PostExecute()
    {
        if (!_updateHighestExecutedSequence) return;
        _updateHighestExecutedSequence = false;
        HighestExecutedSequence = BroxContext.Sequence;
    }

    public void SaveDiscoverable(IDiscoverable discoverable) =>
        FireOnce(services => services.DiscoveryService.SaveDiscoverable(SharedModelId, discoverable));

    public void SaveDiscoverable(IDiscoverable discoverable, string id) =>
        FireOnce(services => services.DiscoveryService.SaveDiscoverable(id, discoverable));

    /// <summary>Puts the command into the sender's inbox, or into that of every player who holds the model now.</summary>
    public void SendTrustedCommand(TrustedCommand command, bool sendEverybodyOnline) =>
        FireOnce(services => services.InboxService.Send(
            (byte)InboxMessageType.TrustedCommand, _serializer.SerializeWithType(command)), sendEverybodyOnline);

    public void PublishCommand(Guid brokerId, ISharedCommand command) =>
        FireOnce(services => services.SharedModelService.Execute(
            brokerId, PublicId, _serializer.SerializeWithType(command)));

    public void PublishMessage(Guid brokerId, ISharedMessage message) =>
        FireOnce(services => services.BrokerService.Publish(brokerId, PublicId, _serializer.SerializeWithType(message)));

    public void CreateAndSubscribeBroker(long requestId) =>
        FireOnce(services => services.BrokerService.CreateAndSubscribe(requestId));

    public void SubscribeBroker(Guid brokerId) => FireOnce(services => services.BrokerService.Subscribe(brokerId));

    public void UnsubscribeBroker(Guid brokerId) => FireOnce(services => services.BrokerService.Unsubscribe(brokerId));

    /// <summary>Makes a model; it gets a ref id when the shared model can hold it.</summary>
    public T CreateModel<T>() where T : IModel, new()
    {
        var model = new T();
        _models?.Add(model);
        return model;
    }

    public void AddModel(IModel model) => Models.Add(model);

    public bool RemoveModel(IModel model) => Models.Remove(model);

    /// <summary>Attaches a reference to a nested model; the shared model may accept one that it does not know.</summary>
    public void AttachModel(ISharedCommand? command, IModelRef modelRef)
    {
        try
        {
            Models.AttachModel(modelRef);
        }
        catch (UnknownRefIdException unknown) when (
            SharedModel is IConflictHandlingSharedModel handler && handler.HandleUnknownModelRef(command, unknown.ModelRef))
        {
        }
    }

    ModelStore<IModel> Models => _models ?? throw new InvalidOperationException(
        $"Shared model does not support nested models. Make sure {SharedModel.GetType().Name} implements INestedModelContainer.");

    void FireOnce(Action<ICommandExecutionContext2> sideEffect, bool allowEverybody = false)
    {
        if (!CanExecute(allowEverybody)) return;
        sideEffect(BroxContext);
        _updateHighestExecutedSequence = true;
    }
}
