namespace Corvel.Client.Tests.UI;

using Corvel.Client.Tests.Net;

public sealed class SpriteManagerTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Dictionary<string, byte[]> files = new() { ["/lantern.png"] = Paint(), ["/barn.png"] = Paint(), ["/page.png"] = "<html>"u8.ToArray() };
    readonly FileServer server;
    readonly Device device;

    public SpriteManagerTests()
    {
        screen.Install("ContentCacheConfiguration.xml", """
            <ContentCacheConfiguration><ContentTypes><Item ContentType="DownloadedImages" MaxCacheItems="5" /></ContentTypes></ContentCacheConfiguration>
            """);
        server = new(files);
        var clock = new ManualClock();
        device = new(new Orchard(clock), clock, null, offline: true);
        device.Pipeline.OverrideCdnUrlBaseAddress(server.Address + "/");
    }

    public void Dispose()
    {
        server.Dispose();
        screen.Dispose();
    }

    static byte[] Paint()
    {
        using var texture = new Texture("lantern", 4, 3);
        var file = Path.GetTempFileName();
        texture.SavePng(file);
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        return bytes;
    }

    SpriteManager NewStart() => new(device.Pipeline, default);

    T Wait<T>(Task<T> task)
    {
        device.Listen(() => task.IsCompleted);
        return task.Ended();
    }

    [Fact]
    public void APictureIsFetchedOnceForAllWhoShowIt()
    {
        var gate = new TaskCompletionSource();
        server.BeforeAnswer = _ => gate.Task;
        var pictures = NewStart();
        using var patience = new CancellationTokenSource();
        var first = pictures.DownloadAsync("lantern.png", patience.Token);
        var second = pictures.DownloadAsync(server.Address + "/lantern.png", default);
        patience.Cancel();
        device.Listen(() => first.IsCompleted);
        Assert.True(first.IsCanceled);
        gate.SetResult();

        var sprite = Wait(second);
        Assert.Equal(new(4, 3), sprite.Size);
        Assert.Same(sprite, Wait(pictures.DownloadAsync("lantern.png", default)));
        Assert.Equal(new(4, 3), Wait(NewStart().DownloadAsync("lantern.png", default)).Size);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void WhatIsNoPictureIsAskedForThreeTimesAndNotKept()
    {
        var pictures = NewStart();
        Assert.Contains("(3 attempts)", Assert.Throws<IOException>(() => Wait(pictures.DownloadAsync("page.png", default))).Message);
        Assert.Equal(3, server.Requests.Count);
        files["/page.png"] = Paint();
        Wait(pictures.DownloadAsync("page.png", default));
    }

    [Theory]
    [InlineData("http://example.com/a.png")]
    [InlineData("file:///etc/hostname")]
    [InlineData("ftp://example.com/a.png")]
    [InlineData("")]
    public void PicturesComeOnlyFromWhereNobodyCanChangeThem(string address) =>
        Assert.Throws<ArgumentException>(() => Wait(NewStart().DownloadAsync(address, default)));

    public sealed class Frame : IViewModel, System.ComponentModel.INotifyPropertyChanged
    {
        public event System.ComponentModel.PropertyChangedEventHandler? PropertyChanged;

        public string Photo
        {
            get;
            set
            {
                field = value;
                PropertyChanged?.Invoke(this, new(nameof(Photo)));
            }
        } = "";
    }

    [Fact]
    public void AFrameShowsItsLatestPictureOrNothing()
    {
        screen.Services.RegisterSingleton(NewStart());
        var frame = new Frame();
        var image = screen.Show("""
            <Object><DataContext AssociatedViewModelType="Frame" />
              <Object name="Photo"><Image /><DownloadableImageBinding AssociatedMember="Photo" loadingAnimation="Sign" /><Object name="Sign" /></Object></Object>
            """, frame).Find("Photo")!.Get<Image>()!;
        var sign = image.Owner.Children[0];
        Assert.Equal((false, false), (image.Enabled, sign.ActiveSelf));

        Show("page.png");
        Show("lantern.png");
        Assert.True(sign.ActiveSelf);
        Settle();
        Assert.EndsWith("lantern.png", image.Sprite!.Name);

        Show("");
        Assert.False(image.Enabled);
        Show("lantern.png");
        Settle();
        Assert.True(image.Enabled);

        Show("page.png");
        Settle();
        Assert.False(image.Enabled);
        files["/page.png"] = Paint();
        Show("page.png");
        Settle();
        Assert.EndsWith("page.png", image.Sprite!.Name);

        void Show(string address) => frame.Photo = address;
        void Settle() => device.Listen(() => !sign.ActiveSelf);
    }
}
