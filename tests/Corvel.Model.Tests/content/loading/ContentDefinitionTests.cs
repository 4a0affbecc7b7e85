/*
 * Uses reflection to compare the providers in the game's assembly with the tables that register
 * them, so a provider added without its document fails here before any content is loaded.
 */
namespace Corvel.Model.Tests.Content;

public sealed class ContentDefinitionTests
{
    [Fact]
    public void EveryProviderOfTheGameHasADocument()
    {
        var providers = typeof(GameContentDefinitionProvider).Assembly.GetTypes().Where(type => type.IsDefined(typeof(ContentTypeProviderAttribute), false));
        // Compared as sets because the order of types carries no meaning.
        Assert.Equal(providers.ToHashSet(), GameContentDefinitionProvider.ContentProviders.Keys.ToHashSet());
        // One name has to serve as provider name, remote path and content type of the container.
        Assert.All(GameContentDefinitionProvider.ContentProviders.Values, provider => Assert.Equal(
            (provider.Name, provider.Name), (provider.RemotePath, GameContentDefinitionProvider.ContentContainers[provider.ContainerType].ContentType)));
    }

    /// <summary>Finds containers whose lists cannot be merged before a document does.</summary>
    [Fact]
    public void EveryContainerCanBeMergedFromParts()
    {
        // The merger checks its container type in the constructor, so creating it is enough and no
        // data is needed.
        foreach (var container in GameContentDefinitionProvider.ContentContainers.Keys)
            Assert.NotNull(Activator.CreateInstance(typeof(DataMerger<>).MakeGenericType(container)));
    }
}
