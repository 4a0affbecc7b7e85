namespace Orlend.Sdk.PlayerGroups;

/// <summary>
/// Holds the device's copy of one shared model. Its operations run one after another; each ends when the game service has
/// answered, or with the controller's cancellation.
/// </summary>
public class SharedModelControllerBase<TModel> : IDisposable where TModel : SharedModel
{
    Guid _missingId;

    /// <summary>Empty while no model is held.</summary>
    public Guid SharedModelId { get; private set; }

    public TModel? SharedModel { get; private set; }

    protected CommandPipeline Pipeline { get; private set; } = null!;

    protected CancellationToken CancellationToken { get; private set; }

    protected QueuedSemaphore Semaphore { get; } = new(1);

    public virtual void Initialize(CommandPipeline pipeline, CancellationToken cancellationToken)
    {
        Pipeline = pipeline;
        CancellationToken = cancellationToken;
        pipeline.OnSharedModel += OnSharedModel;
        pipeline.OnUnsubscribeBroker += OnUnsubscribeBroker;
    }

    public virtual void Dispose()
    {
        Semaphore.Dispose();
        if (Pipeline is null) return;
        Pipeline.OnSharedModel -= OnSharedModel;
        Pipeline.OnUnsubscribeBroker -= OnUnsubscribeBroker;
    }

    /// <summary>Executes a command that makes the service send the model.</summary>
    /// <exception cref="SharedModelMissingException">The model that a <see cref="LoadGroupCommand"/> names is gone.</exception>
    public Task<TModel> LoadAsync(ModelCommand loadCommand) => OneAtATime(async () =>
    {
        if (SharedModel != null) throw new InvalidOperationException("SharedModel already loaded");
        var wantedId = (loadCommand as LoadGroupCommand)?.GroupId;
        _missingId = Guid.Empty;
        Pipeline.ExecuteCommand(loadCommand);
        await WaitAsync(() => SharedModel != null || _missingId == wantedId);
        return SharedModel ?? throw new SharedModelMissingException(_missingId);
    });

    /// <summary>Executes a command that creates the model.</summary>
    public Task<TModel> CreateAsync(ModelCommand createCommand) => LoadAsync(createCommand);

    public Task UnloadAsync(ModelCommand unloadCommand) => OneAtATime(async () =>
    {
        if (SharedModel is null) return true;
        Pipeline.ExecuteCommand(unloadCommand);
        await WaitAsync(() => SharedModel is null);
        return true;
    });

    protected virtual void OnLoaded(TModel model)
    {
    }

    protected virtual void OnUnloaded(TModel model)
    {
    }

    /// <summary>Looks at the condition once a frame until it holds.</summary>
    protected async Task WaitAsync(Func<bool> condition)
    {
        while (!condition())
        {
            await Loop.NextFrame();
            CancellationToken.ThrowIfCancellationRequested();
        }
    }

    protected async Task<T> OneAtATime<T>(Func<Task<T>> operation)
    {
        await Semaphore.WaitAsync();
        try
        {
            return await operation();
        }
        finally
        {
            Semaphore.Release();
        }
    }

    void OnSharedModel(Guid id, SharedModel? sharedModel)
    {
        if (sharedModel is null) _missingId = id;
        if (sharedModel is not TModel model || SharedModel != null) return;
        (SharedModelId, SharedModel) = (id, model);
        OnLoaded(model);
    }

    void OnUnsubscribeBroker(Guid id)
    {
        if (SharedModel is null || id != SharedModelId) return;
        OnUnloaded(SharedModel);
        (SharedModelId, SharedModel) = (Guid.Empty, null);
    }
}
