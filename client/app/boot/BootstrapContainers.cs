namespace Corvel;

/// <summary>Loads the documents that the rules of the game are made of.</summary>
public static class BootstrapContainers
{
    /// <summary>Everything except what is only loaded when somebody asks for it.</summary>
    public static Task LoadDataContainersAsync(CommandPipeline commandPipeline, CancellationToken cancellationToken) => Task.WhenAll(
        GameContentDefinitionProvider.ContentProviders.Values
            .Where(document => !document.LoadingIsDeferred)
            .Select(document => LoadDataContainerAsync(commandPipeline, document.Name, document.RemotePath, cancellationToken))
            .ToList());

    /// <exception cref="InvalidDataException">The document is missing or cannot be read: no rule can be trusted without it.</exception>
    public static async Task LoadDataContainerAsync(
        CommandPipeline commandPipeline, string contentTypeName, string contentTypeRemotePath, CancellationToken cancellationToken)
    {
        if (await commandPipeline.LoadContentAsync(contentTypeName, contentTypeRemotePath, cancellationToken) is null)
            throw new InvalidDataException($"The document {contentTypeRemotePath} could not be loaded.");
    }
}
