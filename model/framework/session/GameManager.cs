/*
 * Builds the managers of a session and passes each call of the game service on to the one
 * responsible. The constructor creates the resolver, content, model and shared model managers in
 * the order in which they need each other. After that the player's models are loaded,
 * CreateSharedModelManager links shared models to the ModelManager through load and unload events,
 * and commands run until Save writes the models. Player commands end in
 * ModelManager.ExecuteCommand with trusted ones refused. Support features are offered through
 * GetFeature, since the session itself implements them.
 */
namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// One running game session: wires its models, shared models and content together and answers the game service, on the
/// device as on the server.
/// </summary>
public sealed partial class GameManager : IGameSession3, ISupportViewsFeature, ISupportCommandFeature,
    ISupportSearchIndexFeature, ISharedModelViewsFeature
{
    /// <summary>Shared by all sessions of a game server.</summary>
    static readonly Lazy<ContentPool> SharedContentPool = new();

    readonly ISerializer _serializer;
    readonly ISupportViewDefinitionProvider _supportViewDefinitionProvider;
    readonly SupportSearchIndexDefinition _searchIndexDefinition;
    readonly SharedModelViewDefinition[] _sharedModelViewDefinitions;
    readonly IServiceProvider _serviceProvider;
    /// <summary>
    /// Kept because the SharedModelManager receives it only later, in CreateSharedModelManager.
    /// </summary>
    Guid _publicId;

    public ModelManager ModelManager { get; set; }

    public SharedModelManager SharedModelManager { get; set; }

    public ContentManager ContentManager { get; set; }

    public IContentRefResolver ContentRefResolver { get; set; }

    public ModelAnalyticsManager AnalyticsManager { get; set; }

    public IPrimaryModel Primary => ModelManager.Primary;

    /// <summary>
    /// Gives a session with its managers wired but no saved model loaded; LoadModel does that
    /// afterwards. Only modelMigrationService and timeProvider may be null.
    /// </summary>
    public GameManager(ISerializer serializer, ContentDefinition[] contentDefinitions,
        ISupportViewDefinitionProvider supportViewDefinitionProvider, SupportSearchIndexDefinition searchIndexDefinition,
        SharedModelViewDefinition[] sharedModelViewDefinitions, Func<IPrimaryModel> createPrimaryModel,
        ICreateSessionContext createSessionContext, IModelMigrationService? modelMigrationService,
        TimeProvider? timeProvider = null)
    {
        ArgumentNullException.ThrowIfNull(serializer);
        ArgumentNullException.ThrowIfNull(contentDefinitions);
        ArgumentNullException.ThrowIfNull(supportViewDefinitionProvider);
        ArgumentNullException.ThrowIfNull(searchIndexDefinition);
        ArgumentNullException.ThrowIfNull(sharedModelViewDefinitions);
        ArgumentNullException.ThrowIfNull(createPrimaryModel);
        ArgumentNullException.ThrowIfNull(createSessionContext);

        _serializer = serializer;
        _supportViewDefinitionProvider = supportViewDefinitionProvider;
        _searchIndexDefinition = searchIndexDefinition;
        _sharedModelViewDefinitions = sharedModelViewDefinitions;
        // Has to be set before the next statement, because Log reads this field.
        _serviceProvider = createSessionContext.Services;

        ContentRefResolver = new ContentRefResolver(Log);
        AnalyticsManager = new ModelAnalyticsManager();
        // The pool is null on the device. IsClient is true only for a
        // CommandPipelineCreateSessionContext, so a context of another type gets the server's
        // shared pool.
        ContentManager = new ContentManager(contentDefinitions, GetSharedContentPool(createSessionContext.IsClient()));
        ContentManager.SetResolver(ContentRefResolver);
        ModelManager = new ModelManager(serializer, createPrimaryModel, ContentManager, AnalyticsManager,
            createSessionContext, modelMigrationService, ContentRefResolver, timeProvider);
        SharedModelManager = new SharedModelManager(serializer, createSessionContext, ContentManager);
        // Comes last because it needs the ModelManager. The device's context carries Guid.Empty,
        // so there the player's id can arrive only through a later SetPublicId.
        SetPublicId(createSessionContext.Identification.PublicId);
    }

    /// <summary>
    /// Wraps the fixed array of views in a provider and leaves timeProvider at null.
    /// </summary>
    [Obsolete("Give an ISupportViewDefinitionProvider.")]
    public GameManager(ISerializer serializer, ContentDefinition[] contentDefinitions,
        SupportViewDefinition[] supportViewDefinitions, SupportSearchIndexDefinition searchIndexDefinition,
        SharedModelViewDefinition[] sharedModelViewDefinitions, Func<IPrimaryModel> createPrimaryModel,
        ICreateSessionContext createSessionContext, IModelMigrationService? modelMigrationService)
        : this(serializer, contentDefinitions, new DefaultSupportViewDefinitionProvider(supportViewDefinitions),
            searchIndexDefinition, sharedModelViewDefinitions, createPrimaryModel, createSessionContext,
            modelMigrationService)
    {
    }

    /// <summary>A server's sessions share their content; on the device each session has its own, and there is no pool.</summary>
    public static IContentPool? GetSharedContentPool(bool isClient) => isClient ? null : SharedContentPool.Value;

    /// <summary>
    /// The ModelManager learns the id at once, the SharedModelManager only when
    /// CreateSharedModelManager runs, so set the id before that call.
    /// </summary>
    public void SetPublicId(Guid publicId)
    {
        _publicId = publicId;
        ModelManager.SetPublicId(publicId);
    }

    /// <summary>
    /// Picks the loader by the model's type; ModelType.Unknown and undeclared values throw
    /// NotSupportedException.
    /// </summary>
    public ILoadModelResult LoadModel(ILoadModelDescription description) => description.Type switch
    {
        ModelType.Private => ModelManager.LoadPrivateModel(description),
        ModelType.Primary => ModelManager.LoadPrimaryModel(description),
        _ => throw new NotSupportedException($"Unable to load model of type {description.Type}"),
    };

    public byte[]? LoadPrimaryModel<T>(byte[] data) where T : IPrimaryModel => ModelManager.LoadPrimaryModel<T>(data);

    public void LoadSession()
    {
    }

    /// <summary>Shared models can be loaded from now on; references to them follow by themselves.</summary>
    public ISharedModelManager CreateSharedModelManager()
    {
        // Hands over the id and the primary model as they are at this moment, so both should be in
        // place before the call.
        SharedModelManager.Initialize(_publicId, Primary);
        // Removing a handler that is not attached does nothing, so removing before adding keeps
        // one subscription however often this method runs. Without it, two calls would register
        // each loaded shared model twice.
        SharedModelManager.OnSharedModelLoaded -= HandleSharedModelLoaded;
        SharedModelManager.OnSharedModelLoaded += HandleSharedModelLoaded;
        SharedModelManager.OnSharedModelUnloaded -= HandleSharedModelUnloaded;
        SharedModelManager.OnSharedModelUnloaded += HandleSharedModelUnloaded;
        return SharedModelManager;
    }

    /// <summary>
    /// GetContent gives null when nothing waits under the id or it was taken before, and that null
    /// is passed on to the ContentManager.
    /// </summary>
    public void ConsumeContent(ICommandExecutionContext context, Guid transactionId, string definitionType, string path) =>
        ContentManager.ConsumeContent(context.ContentService.GetContent(transactionId), definitionType, path);

    /// <summary>Runs a player's command; trusted ones are refused, they come through the inbox only.</summary>
    public void ExecuteCommand(ICommandExecutionContext2 context, IModelCommand command) =>
        ModelManager.ExecuteCommand(context, command, allowTrusted: false);

    /// <summary>
    /// The command has finished when this returns, and its exceptions are thrown by the call
    /// itself, not stored in the task.
    /// </summary>
    [Obsolete("Commands no longer run asynchronously. Use ExecuteCommand.")]
    public Task ExecuteCommandAsync(ICommandExecutionContext2 context, IModelCommand command)
    {
        ExecuteCommand(context, command);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Reads a command from its serialized form and runs it on the calling thread; the returned
    /// task is already complete, and failures are thrown directly from the call.
    /// </summary>
    public Task ExecuteCommandAsync(ICommandExecutionContext2 context, ArraySegment<byte> data)
    {
        var captured = _serializer.DeserializeAndCapture(data);
        // Runs before the command does, with both permissions off: a player's bytes may neither
        // bring models along nor put off resolving references.
        ModelManager.ProcessCapturedModels(captured, allowModels: false, allowDeferredResolve: false);
        // Catches a null result as well; the type name in the message is then empty.
        if (captured.Result is not IModelCommand command)
            throw new InvalidCastException($"{captured.Result?.GetType().FullName} is no model command");
        ExecuteCommand(context, command);
        return Task.CompletedTask;
    }

    public void Save(ISaveContext context) => ModelManager.SaveModels(context);

    /// <summary>
    /// Gives null when the session does not implement T. T need not derive from IFeature, so asking
    /// for IGameSession3 works too.
    /// </summary>
    public T? GetFeature<T>() where T : class => this as T;

    /// <summary>
    /// Present because IGameSession still declares it; it throws on each call, as does the old
    /// ExecuteCommand below.
    /// </summary>
    [Obsolete("Use LoadModel(ILoadModelDescription).")]
    public byte[] LoadModel(string id, byte[] data) => throw new NotSupportedException();

    [Obsolete("Use ExecuteCommand(ICommandExecutionContext2, IModelCommand).")]
    public void ExecuteCommand(ICommandExecutionContext context, long time, byte[] data) =>
        throw new NotSupportedException();

    /// <summary>
    /// Looked up anew at each use and null when no logging service is registered, hence the ?. at
    /// the calls.
    /// </summary>
    ILoggingService? Log => _serviceProvider.GetService<ILoggingService>();

    /// <summary>
    /// Makes the loaded model known to the ModelManager, so that references to it can be resolved.
    /// </summary>
    void HandleSharedModelLoaded(Guid id, SharedModel model) => ModelManager.RegisterSharedModel(id, model);

    /// <summary>
    /// Only the id is needed to undo the registration; the model parameter is there to fit the
    /// event.
    /// </summary>
    void HandleSharedModelUnloaded(Guid id, SharedModel model) => ModelManager.UnregisterSharedModel(id);
}
