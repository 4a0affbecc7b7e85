namespace Orlend.Sdk.ModelFramework;

public delegate void CommandExecutedDelegate(IModelCommand command);

/// <summary>
/// Owns one player's models for a session: loads and saves them, keeps their references attached and runs commands on them.
/// </summary>
public sealed partial class ModelManager : IModelManager
{
    readonly ISerializer _serializer;
    readonly Func<IPrimaryModel> _createPrimaryModel;
    readonly ContentManager _contentManager;
    readonly ModelAnalyticsManager _analyticsManager;
    readonly ICreateSessionContext _createSessionContext;
    readonly IModelMigrationService? _modelMigrationService;
    readonly IContentRefResolver _contentRefResolver;
    readonly TimeProvider _timeProvider;
    readonly List<IModelManagerFilter> _filters = [];
    readonly Dictionary<long, IModelRef> _dynamicRefs = [];
    readonly Dictionary<Guid, SharedModel> _sharedModels = [];
    readonly Dictionary<Guid, List<ISharedModelRef>> _sharedModelRefs = [];
    ModelStore<IModel> _models = null!;
    ModelCommandContext _commandContext = null!;
    bool _modelsDirty;

    /// <summary>Set once the primary model is loaded.</summary>
    public IPrimaryModel Primary { get; set; } = null!;

    public ModelManager(ISerializer serializer, Func<IPrimaryModel> createPrimaryModel, ContentManager contentManager,
        ModelAnalyticsManager analyticsManager, ICreateSessionContext createSessionContext,
        IModelMigrationService? modelMigrationService, IContentRefResolver contentRefResolver,
        TimeProvider? timeProvider = null)
    {
        _serializer = serializer;
        _createPrimaryModel = createPrimaryModel;
        _contentManager = contentManager;
        _analyticsManager = analyticsManager;
        _createSessionContext = createSessionContext;
        _modelMigrationService = modelMigrationService;
        _contentRefResolver = contentRefResolver;
        _timeProvider = timeProvider ?? TimeProvider.System;
    }

    /// <summary>Makes the context that every command gets; no command can run before.</summary>
    public void SetPublicId(Guid publicId)
    {
        _commandContext = new ModelCommandContext(publicId, _contentManager, _analyticsManager, this, _serializer,
            _contentRefResolver, _createSessionContext);
        _analyticsManager.Context = _commandContext;
    }

    public void AddFilter(IModelManagerFilter filter) => _filters.Add(filter);

    public T Create<T>() where T : IModel, new()
    {
        var model = new T();
        RegisterModel(model);
        return model;
    }

    public void RegisterModel(IModel model)
    {
        _models.Add(model);
        if (model is IAnalyzable analyzable) _analyticsManager.RegisterAnalyzable(analyzable, null);
    }

    public void Delete(IModel model) => _deleteAfterCommand.Add(model);

    public void DeleteImmediate(IModel model) => UnregisterModel(model);

    public void UnregisterModel(IModel model)
    {
        if (model is IPrimaryModel) throw new InvalidOperationException("Tried to unregister primary model");
        if (!_models.Remove(model) || model is not IAnalyzable analyzable) return;
        analyzable.DeleteAnalyticsView();
        _analyticsManager.RemoveRegisteredAnalyzable(analyzable);
    }

    public T GetObject<T>(long refId) where T : IModel =>
        _models.TryGetValue(refId, out var model)
            ? (T)model
            : throw new InvalidOperationException(
                $"Model with id {refId} is unknown. Make sure you create models with IModelManager.Create<T>()");

    public IReadOnlyDictionary<long, IModel> GetAllModels() => _models.GetAllModels();

    public DynamicModelRef<T> CreateDynamicModel<T>() where T : class, IModel, new()
    {
        var reference = new DynamicModelRef<T>(Create<T>());
        _dynamicRefs.Add(reference.RefId, reference);
        return reference;
    }

    public SharedModelRef<T> CreateSharedModelRef<T>(Guid id) where T : SharedModel
    {
        var reference = new SharedModelRef<T>(id);
        RegisterAndAttachSharedModelRef(reference);
        return reference;
    }

    /// <summary>From now on the reference follows its shared model: attached while that is loaded, else detached.</summary>
    public void RegisterAndAttachSharedModelRef(ISharedModelRef sharedModelRef)
    {
        if (!_sharedModelRefs.TryGetValue(sharedModelRef.Id, out var references))
            _sharedModelRefs[sharedModelRef.Id] = references = [];
        references.Add(sharedModelRef);
        if (_sharedModels.TryGetValue(sharedModelRef.Id, out var model)) sharedModelRef.Attach(model);
    }

    public void RegisterSharedModel(Guid id, SharedModel model)
    {
        if (model is null) throw new InvalidOperationException($"Trying to load a null shared model by id {id}");
        _sharedModels[id] = model;
        foreach (var reference in _sharedModelRefs.GetValueOrDefault(id, []))
            reference.Attach(model);
    }

    public void OnSharedModelLoad<T>(Guid id, T model) where T : SharedModel => RegisterSharedModel(id, model);

    public void UnregisterSharedModel(Guid id)
    {
        _sharedModels.Remove(id);
        foreach (var reference in _sharedModelRefs.GetValueOrDefault(id, []))
            reference.Detach();
    }

    public void OnSharedModelUnload(Guid id) => UnregisterSharedModel(id);

    /// <summary>
    /// Gives everything that came to life in one read its place. Models come first, since the references need them, and those
    /// without an id get one. Device and service read the player at the same moment, so they count alike. What is saved apart
    /// comes to the device while the player goes on: there every model needs its id before, from <see cref="Create{T}"/>.
    /// </summary>
    internal void ProcessCapturedModels(DeserializationCaptureResult captured, bool allowModels, bool allowDeferredResolve)
    {
        foreach (var model in captured.CapturedModels)
        {
            if (!allowModels)
                throw new InvalidOperationException(
                    $"Models are not allowed in this data (nested in {captured.Result?.GetType().FullName})");
            if (!IsKnownCopy(model)) RegisterModel(model);
        }
        foreach (var reference in captured.CapturedModelRefs.Where(reference => reference.RefId != 0))
        {
            if (reference.IsDynamic)
                _dynamicRefs.Add(reference.RefId, reference);
            else
                _models.AttachModel(reference);
        }
        foreach (var reference in captured.CapturedSharedModelRefs.Where(reference => reference.Id != Guid.Empty))
            RegisterAndAttachSharedModelRef(reference);
        _contentRefResolver.Resolve(captured.CapturedContentRefs, allowDeferredResolve);
    }

    bool IsKnownCopy(IModel model) =>
        model is ISharedItemModel item && _models.TryGetValue(model.RefId, out var known) && item.IsCopyOf(known);

    static T Expect<T>(DeserializationCaptureResult captured) =>
        captured.Result is T result
            ? result
            : throw new InvalidCastException(
                $"Expected data of type {typeof(T).FullName} but read {captured.Result?.GetType().FullName ?? "nothing"}");
}
