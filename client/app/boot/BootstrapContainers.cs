namespace Corvel;

/// <summary>Loads the documents that the rules of the game are made of.</summary>
public static class BootstrapContainers
{
    /// <summary>Everything except what is only loaded when somebody asks for it.</summary>
    public static async Task LoadDataContainersAsync(CommandPipeline commandPipeline, CancellationToken cancellationToken)
    {
        var documents = GameContentDefinitionProvider.ContentProviders.Values.Where(document => !document.LoadingIsDeferred).ToList();
        await Task.WhenAll(documents.Select(document => LoadDataContainerAsync(commandPipeline, document.Name, document.RemotePath, cancellationToken)).ToList());
        var readers = documents.Select(document => commandPipeline.ContentManager!.GetContent<object>(document.RemotePath)).OfType<LazyContentLoader>().ToList();
        await Task.Run(() => Parallel.ForEach(readers, Read), cancellationToken);
    }

    /// <summary>The rules ask for nearly all documents at once, and would read them within one frame.</summary>
    internal static void Read(LazyContentLoader document)
    {
        try
        {
            _ = document.Value;
        }
        catch (Exception)
        {
            // Whoever asks for it is told the same.
        }
    }

    /// <exception cref="InvalidDataException">The document is missing or cannot be read: no rule can be trusted without it.</exception>
    public static async Task LoadDataContainerAsync(
        CommandPipeline commandPipeline, string contentTypeName, string contentTypeRemotePath, CancellationToken cancellationToken)
    {
        if (await commandPipeline.LoadContentAsync(contentTypeName, contentTypeRemotePath, cancellationToken) is null)
            throw new InvalidDataException($"The document {contentTypeRemotePath} could not be loaded.");
    }
}
