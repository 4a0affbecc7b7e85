/*
 * Keeps one execution context for each loaded shared model and runs incoming commands against it.
 * Initialize must come first, because ReadModel needs the player, the primary model and the
 * sequence tracker that it sets. Both LoadModel overloads go through ReadModel, which fills
 * _contexts; an entry there is what makes a model count as loaded. A command is deserialised,
 * given its context, run, has its side effects remembered and is then announced to the listeners
 * of its model. The context is reused and changed for each command, so commands for one model must
 * not overlap.
 */
namespace Orlend.Sdk.ModelFramework;

public delegate void SharedModelManagerDelegate(Guid id, SharedModel model);

/// <summary>Holds the shared models of one session and executes the shared commands that arrive for them.</summary>
public sealed class SharedModelManager : IClientSharedModelManager, ISharedModelManager2
{
    readonly ISerializer _serializer;
    readonly ICreateSessionContext _createSessionContext;
    readonly IContentManager _contentManager;
    readonly Dictionary<Guid, SharedCommandContext> _contexts = [];
    /// <summary>
    /// Keyed by the model, not by its id. The value turns null when the last listener unregisters;
    /// the entry itself goes in UnloadModel.
    /// </summary>
    readonly Dictionary<SharedModel, SharedCommandExecutedDelegate?> _onExecuted = [];
    readonly List<ISharedModelManagerFilter> _filters = [];
    Guid _publicId;
    IPrimaryModel _primaryModel = null!;
    /// <summary>
    /// Null until Initialize has run; loading a model before that fails on the missing tracker.
    /// </summary>
    SequenceTracker _sequenceTracker = null!;

    public event SharedModelManagerDelegate? OnSharedModelLoaded;

    public event SharedModelManagerDelegate? OnSharedModelUnloaded;

    public SharedModelManager(
        ISerializer serializer, ICreateSessionContext createSessionContext, ContentManager contentManager)
    {
        // The wrapper would accept null and fail only when content is first asked for.
        ArgumentNullException.ThrowIfNull(contentManager);
        _serializer = serializer;
        _createSessionContext = createSessionContext;
        _contentManager = new ContentManagerWrapper(contentManager);
    }

    /// <summary>Must come before the first shared model is loaded.</summary>
    public void Initialize(Guid publicId, IPrimaryModel primaryModel)
    {
        _publicId = publicId;
        _primaryModel = primaryModel;
        _sequenceTracker = new SequenceTracker(primaryModel);
    }

    /// <summary>Filters apply to <see cref="ExecuteCommandAsync"/> only.</summary>
    public void AddFilter(ISharedModelManagerFilter filter) => _filters.Add(filter);

    /// <summary>Loads the shared model unless it is loaded already; then the loaded one stays.</summary>
    public ILoadSharedModelResult LoadModel(ILoadSharedModelDescription description)
    {
        // Only the hyphenated form of 32 digits passes; a null id or one in braces ends in the
        // exception.
        if (!Guid.TryParseExact(description.Id, "D", out var id))
            throw new SdkException($"The id of a shared model must be a GUID, but '{description.Id}' was received");
        if (!IsLoaded(id)) ReadModel(id, description.Data.ToArray(), description.Sequence);
        // Gives back the received bytes even when the model was already loaded and they were not
        // read.
        return new LoadSharedModelResult(description.Data);
    }

    public void LoadModel(Guid id, byte[] data)
    {
        if (IsLoaded(id)) throw new InvalidOperationException($"SharedModel {id} is already loaded");
        // With sequence 0 a saved entry for the model stays, so commands up to that entry replay
        // without side effects.
        ReadModel(id, data, loadSequence: 0);
    }

    /// <summary>Asks the shared model whether the local player may hold it, and drops it when not.</summary>
    public bool Authorize(Guid id, ICommandExecutionContext context)
    {
        var authorized = _contexts[id].SharedModel.Authorize(_publicId);
        if (!authorized) _contexts.Remove(id);
        return authorized;
    }

    /// <summary>Runs a shared command on the local copy. Its failure is logged and goes no further.</summary>
    public void ExecuteCommand(Guid sharedModelId, Guid senderId, byte[] data, ICommandExecutionContext broxContext)
    {
        // Declared outside the try so that the log can name the command; it is still null if
        // deserialising it or attaching its references failed.
        ISharedCommand? command = null;
        try
        {
            command = DeserializeCommand(data, sharedModelId);
            var context = PrepareContext(sharedModelId, senderId, (ICommandExecutionContext2)broxContext);
            try
            {
                command.Execute(context);
            }
            finally
            {
                RememberSideEffects(context);
            }
            // Reached only when the command succeeded. A listener that throws is logged as a
            // failure of the command, after its side effects were remembered.
            NotifyExecuted(context, command);
        }
        catch (Exception failure)
        {
            LogFailure(broxContext, command, sharedModelId, senderId, failure);
        }
    }

    public async Task ExecuteCommandAsync(
        Guid sharedModelId, Guid senderId, ICommandExecutionContext2 broxContext, ArraySegment<byte> data)
    {
        ISharedCommand? command = null;
        try
        {
            command = DeserializeCommand(data.ToArray(), sharedModelId);
            var context = PrepareContext(sharedModelId, senderId, broxContext);
            // Filters run in the order in which they were added, each on the result of the one
            // before. The last result is what runs, what the listeners get and what the log names.
            // Model references were attached already, from the command as received.
            foreach (var filter in _filters)
                command = filter.FilterSharedCommand(command, context);
            try
            {
                // ExecuteAsync of SharedCommand falls back on Execute unless it is overridden; a
                // command that only implements ISharedCommand runs synchronously.
                if (command is SharedCommand sharedCommand)
                    await sharedCommand.ExecuteAsync(context).ConfigureAwait(false);
                else
                    command.Execute(context);
            }
            finally
            {
                RememberSideEffects(context);
            }
            NotifyExecuted(context, command);
        }
        catch (Exception failure)
        {
            LogFailure(broxContext, command, sharedModelId, senderId, failure);
        }
    }

    public void RegisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted) =>
        _onExecuted[sharedModel] = _onExecuted.GetValueOrDefault(sharedModel) + onExecuted;

    public void UnregisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted)
    {
        if (_onExecuted.TryGetValue(sharedModel, out var registered))
            _onExecuted[sharedModel] = registered - onExecuted;
    }

    public void UnloadModel(Guid id)
    {
        // The entry is gone before the event, so a handler finds IsLoaded false. An unknown id
        // does nothing and raises no event.
        if (!_contexts.Remove(id, out var context)) return;
        _onExecuted.Remove(context.SharedModel);
        OnSharedModelUnloaded?.Invoke(id, context.SharedModel);
    }

    public bool IsLoaded(Guid id) => _contexts.ContainsKey(id);

    public SharedModel GetModel(Guid id) =>
        _contexts.TryGetValue(id, out var context)
            ? context.SharedModel
            : throw new InvalidOperationException($"Shared model {id} has not been loaded");

    public T GetModel<T>(Guid id) where T : SharedModel =>
        _contexts.TryGetValue(id, out var context)
            ? (T)context.SharedModel
            : throw new InvalidOperationException($"Shared model {id} {typeof(T).Name} has not been loaded");

    public byte[] GetData(Guid id) => _serializer.SerializeWithType(_contexts[id].SharedModel);

    /// <summary>
    /// A live view of the dictionary: loading a model while it is enumerated makes the enumeration
    /// throw.
    /// </summary>
    public IEnumerable<ISharedModelViewInfo> GetLoadedSharedModelInfos() => _contexts.Values;

    void ReadModel(Guid id, byte[] data, long loadSequence)
    {
        var captured = _serializer.DeserializeAndCapture(data);
        var model = captured.Result as SharedModel
            ?? throw new InvalidCastException($"The data of shared model {id} holds no shared model");
        var nestedRefs = captured.CapturedModelRefs.Where(reference => reference.IsSharedModelRef()).ToList();
        // Checked before anything is stored, so a rejected model leaves neither a context nor a
        // changed tracker entry.
        if (model is not INestedModelContainer && (captured.CapturedModels.Any() || nestedRefs.Count > 0))
            throw NestedModelsNotSupported(model, "its data contains nested models");

        // StartTracking gives the highest command whose side effects fired. With an entry of 12
        // and data at 9, commands 10 to 12 replay silently and 13 may fire; data at 12 or later
        // also drops the entry.
        var context = new SharedCommandContext(_publicId, id, model, _sequenceTracker.StartTracking(id, loadSequence),
            _serializer, _contentManager, _primaryModel, _createSessionContext);
        _contexts.Add(id, context);
        // Nested models go in first, because the references attached next must find them.
        foreach (var nestedModel in captured.CapturedModels)
            context.AddModel(nestedModel);
        foreach (var reference in nestedRefs)
            context.AttachModel(null, reference);
        _contentManager.ContentRefResolver?.Resolve(captured.CapturedContentRefs, allowDeferral: false);
        // Raised last, so that handlers see the model with its nested models and references in
        // place.
        OnSharedModelLoaded?.Invoke(id, model);
    }

    ISharedCommand DeserializeCommand(byte[] data, Guid sharedModelId)
    {
        var captured = _serializer.DeserializeAndCapture(data);
        var command = captured.Result as ISharedCommand
            ?? throw new InvalidCastException($"{captured.Result?.GetType().FullName} is no shared command");
        if (!_contexts.TryGetValue(sharedModelId, out var context))
            throw new InvalidOperationException(
                $"Attempted to execute shared command {command.GetType().Name} on unregistered shared model {sharedModelId}");
        foreach (var reference in captured.CapturedModelRefs.Where(reference => reference.IsSharedModelRef()))
        {
            if (!context.SupportsNestedModels)
                throw NestedModelsNotSupported(
                    context.SharedModel, $"command {command.GetType().Name} contains shared model ModelRefs");
            // The command goes along because a conflict-handling shared model may use it to decide
            // whether to accept an unknown reference; loading passes null instead.
            context.AttachModel(command, reference);
        }
        _contentManager.ContentRefResolver?.Resolve(captured.CapturedContentRefs, allowDeferral: false);
        return command;
    }

    SharedCommandContext PrepareContext(Guid sharedModelId, Guid senderId, ICommandExecutionContext2 broxContext)
    {
        var context = _contexts[sharedModelId];
        context.BroxContext = broxContext;
        context.SenderId = senderId;
        return context;
    }

    // Also after a failure: what the command sent before it failed must not be sent again when it is replayed.
    void RememberSideEffects(SharedCommandContext context)
    {
        // PostExecute raises the number only if the command fired a side effect, and only now, so
        // one command can fire several. With 12 stored, a command 13 that fires stores 13; a
        // command 14 that fires nothing leaves 13.
        context.PostExecute();
        _sequenceTracker.Update(context.SharedModelId, context.HighestExecutedSequence);
    }

    void NotifyExecuted(SharedCommandContext context, ISharedCommand command) =>
        _onExecuted.GetValueOrDefault(context.SharedModel)?.Invoke(context.SenderId, command);

    static void LogFailure(ICommandExecutionContext broxContext, ISharedCommand? command, Guid sharedModelId, Guid senderId,
        Exception failure) =>
        broxContext.LoggingService.Error(() =>
            $"Uncaught exception while executing shared command type {command?.GetType().Name}, " +
            $"shared model {sharedModelId}, senderId {senderId}: {failure}");

    static InvalidOperationException NestedModelsNotSupported(SharedModel model, string reason) =>
        new($"Shared model does not support nested models, but {reason}. " +
            $"Make sure {model.GetType().Name} implements INestedModelContainer.");

    /// <summary>Shows shared commands only the content that is the same for every holder of the model.</summary>
    sealed class ContentManagerWrapper(ContentManager contentManager) : IContentManager
    {
        public IContentRefResolver? ContentRefResolver => contentManager.ContentRefResolver;

        public T? GetContent<T>(string path) => contentManager.GetContent<T>(path, allowOnlySharedModelContent: true);

        public bool ReleaseContent(string path) => contentManager.ReleaseContent(path);
    }

    sealed record LoadSharedModelResult(ArraySegment<byte> Data) : ILoadSharedModelResult;
}
