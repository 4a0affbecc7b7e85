namespace Orlend.Sdk.Pipeline;

/// <summary>The client's only way to change its model and to load content.</summary>
public interface ICommandPipeline
{
    Guid PublicId { get; }

    void SaveModels();

    long TimeSinceLastMessage { get; }

    /// <summary>The service's clock in Unix milliseconds.</summary>
    long Time { get; }

    /// <summary>Executes a command at once and sends it; the callback runs when the service has acknowledged it.</summary>
    void ExecuteCommand(IModelCommand command, Action? serverExecutedCallback = null);

    IContentManager? ContentManager { get; }

    /// <summary>None when the content could not be loaded; the pipeline has reported why.</summary>
    Task<object?> LoadContentAsync(string contentType, string path, CancellationToken cancellationToken);

    Task<T> LoadDynamicModelAsync<T>(DynamicModelRef<T> modelToLoad) where T : class, IModel;
}

/// <summary>Finds the records by which players find each other.</summary>
public interface IDiscoverableProvider
{
    Guid Discover<T>(DiscoveryQueryBuilder<T> queryBuilder, Action<T[]?> callback);

    Task<T[]?> DiscoverAsync<T>(DiscoveryQueryBuilder<T> queryBuilder);

    Guid GetDiscoverable<T>(string[] ids, Action<T[]?> callback);

    Task<T[]?> GetDiscoverablesAsync<T>(string[] ids);
}
