namespace Corvel.Client.Tests.App.Boot;

public sealed class ListedPictureTests : IDisposable
{
    readonly Dictionary<string, byte[]> files = [];
    readonly FileServer server;
    readonly InstalledGame game = new();

    public ListedPictureTests() => server = new(files);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void APictureThatTheContentListsIsShownLikeOneThatIsInstalled()
    {
        game.Change("DownloadableImage", $$"""{"Key": "banners/Harvest", "Image": "{{server.Address}}/harvest.png"}""");
        game.Start().Enter();
        files["/harvest.png"] = Paint(5);

        using var loader = game.Bootstrapper.IocContainer.GetRequiredSingleton<IResourceService>().CreateResourceLoader<Sprite>();
        Load("banners/Harvest");
        Assert.Equal(5, loader.Resource!.Size.X);
        Load("banners/Fair");
        Assert.Equal(1240, loader.Resource!.Size.X);
        Load("banners/Harvest");
        Assert.Single(server.Requests);
        Assert.DoesNotContain(game.Log, line => line.Contains("unknown object"));

        void Load(string address)
        {
            var loading = loader.Load(null, address);
            game.Until(() => loading.IsCompleted);
            Assert.True(loading.IsCompletedSuccessfully, $"{loading.Exception}");
        }
    }

    static byte[] Paint(int width)
    {
        using var texture = new Texture("harvest", width, 3);
        var file = Path.GetTempFileName();
        texture.SavePng(file);
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        return bytes;
    }
}
