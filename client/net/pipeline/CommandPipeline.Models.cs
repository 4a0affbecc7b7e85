namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    readonly Dictionary<string, List<ModelWaiter>> _ongoingModelLoads = [];

    internal readonly record struct ModelWaiter(Action Loaded, Action<Exception>? Failed);

    /// <summary>Loads the player's model, or the one behind a reference; several requests share one answer.</summary>
    public void LoadDynamicModel(IModelRef? objectRef, Action callback, string? modelName) =>
        LoadDynamicModel(objectRef, new ModelWaiter(callback, null), modelName);

    public void LoadDynamicModel<T>(DynamicModelRef<T> modelToLoad, Action<T> callback) where T : class, IModel
    {
        if (modelToLoad.Ref is { } model)
            callback(model);
        else
            LoadDynamicModel(modelToLoad, () => callback(modelToLoad.Ref!), typeof(T).FullName);
    }

    public Task<T> LoadDynamicModelAsync<T>(DynamicModelRef<T> modelToLoad) where T : class, IModel
    {
        if (modelToLoad.Ref is { } loaded) return Task.FromResult(loaded);
        var result = new TaskCompletionSource<T>();
        LoadDynamicModel(modelToLoad, new ModelWaiter(() => result.SetResult(modelToLoad.Ref!), result.SetException), typeof(T).FullName);
        return UntilLogout(result.Task);
    }

    internal void LoadDynamicModel(IModelRef? objectRef, ModelWaiter waiter, string? modelName)
    {
        _log.Trace(() => "LoadDynamicModel()");
        var id = objectRef is null ? "" : objectRef.RefId.ToString(System.Globalization.CultureInfo.InvariantCulture);
        if (objectRef?.GetObject() != null)
        {
            _log.Trace(() => $"Model id={id} already loaded");
            waiter.Loaded();
            return;
        }
        if (_ongoingModelLoads.TryGetValue(id, out var waiters))
        {
            waiters.Add(waiter);
            return;
        }

        _ongoingModelLoads.Add(id, [waiter]);
        var builder = NextRequest(new ModelLoadBuilder { ModelId = id, Checksum = _storageService.GetModelChecksum(id) });
        foreach (var filter in _filters)
            filter.FilterModelLoad(builder);
        var load = new ModelLoad(id, objectRef is null ? "PrimaryModel" : "DynamicModel", modelName, objectRef?.RefId ?? -1);
        Report(ClientAnalyticsEventType.LoadModelStart, load.DataType, -1, modelName, load.RefId);
        var wrapper = builder.Build();
        wrapper.ResultCallback = reader => OnModelData(load, reader);
        QueueAndDispatch(wrapper);
    }

    void OnModelData(ModelLoad load, BroxMessageReader reader)
    {
        byte[] data;
        if (reader.HasMoreData)
        {
            data = reader.ReadBytesCopy();
            _log.Trace(() => $"LoadDynamicModel({load.Id}): Load from server {data.Length} bytes");
        }
        else
        {
            data = _storageService.LoadModel(load.Id);
            _log.Trace(() => $"LoadDynamicModel({load.Id}): Get from cache {data.Length} bytes");
            if (data.Length == 0)
            {
                FailWaiters(load.Id, $"LoadDynamicModel unable to load cached model id {load.Id}");
                return;
            }
        }

        Report(ClientAnalyticsEventType.LoadModelComplete, load.DataType, data.Length, load.ModelName, load.RefId);
        try
        {
            if (load.Id == "")
                BeginGame(data);
            else
                Game.LoadModel(new LoadModelDescription { Id = load.Id, Type = ModelType.Private, Data = data });
        }
        catch (Exception exception)
        {
            FailWaiters(load.Id, $"LoadDynamicModel unable to read model id {load.Id}. {exception}");
            return;
        }
        Report(ClientAnalyticsEventType.DeserializeModelComplete, load.DataType, data.Length, load.ModelName, load.RefId);
        HandleCallbacks(load.Id);
    }

    void BeginGame(byte[] data)
    {
        _log.Debug(() => "Primary model data received");
        var session = new CommandPipelineCreateSessionContext(_log, ClientVersion ?? "");
        var gameManager = (GameManager)_game.CreateSession(session);
        gameManager.SetPublicId(PublicId);
        gameManager.ModelManager.OnCommandExecuted += _executedCommands.Enqueue;
        gameManager.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = data });
        _sharedModelManager = (SharedModelManager)gameManager.CreateSharedModelManager();
        GameManager = gameManager;
    }

    /// <summary>Tells everybody who waits for a model that it is there. One who fails keeps it from nobody else.</summary>
    public void HandleCallbacks(string id)
    {
        if (!_ongoingModelLoads.TryGetValue(id, out var waiters)) return;
        for (var i = 0; i < waiters.Count; i++)
        {
            try
            {
                waiters[i].Loaded();
            }
            catch (Exception exception)
            {
                Fail(SdkTransportError.Unknown, $"Failed to go on with the loaded model id {id}. {exception}");
            }
        }
        _ongoingModelLoads.Remove(id);
    }

    /// <summary>Ends a load without its model, so that it can be asked for again.</summary>
    void FailWaiters(string id, string text)
    {
        _ongoingModelLoads.Remove(id, out var waiters);
        Fail(SdkTransportError.Unknown, text);
        foreach (var waiter in waiters ?? [])
            waiter.Failed?.Invoke(new SdkException(text));
    }

    sealed record ModelLoad(string Id, string DataType, string? ModelName, long RefId);
}
