namespace Corvel.Client.Tests.App.Boot;

using static Brox.Sdk.Communication.ServerStatusKind;
using static Orlend.Sdk.Pipeline.SdkTransportError;

public sealed class ErrorCanvasTests : IDisposable
{
    readonly World world = new();
    readonly ErrorCanvas canvas;

    public ErrorCanvasTests()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        canvas = BootstrapperHelper.InitializeErrorCanvas(new IocContainer()
            .RegisterSingleton<ILoggingService>(new FakeLog())
            .RegisterSingleton(Stub.Of<IReloadGame>())
            .RegisterSingleton<ILocalizationProvider>(new FakeTexts()));
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(Maintenance, "Maintenance", "Maintenance", "Reload")]
    [InlineData(HostMaintenance, "Maintenance", "HostMaintenance", "Reload")]
    [InlineData(UpgradeVersion, "UpgradeVersion", "UpgradeVersion", "Store")]
    [InlineData(VersionBlocked, "VersionBlocked", "UpgradeVersion", "Store")]
    [InlineData(DeviceBlocked, "DeviceBlocked", "DeviceBlocked", "Quit")]
    [InlineData(PlayerBlocked, "PlayerBlocked", "PlayerBlocked", "Quit")]
    [InlineData(GeoBlocked, "GeoBlocked", "Reload ContactSupport", "Reload")]
    [InlineData(AnotherConnection, "AnotherConnection", "AnotherConnection ContactSupport", "Reload")]
    public void TheGameServiceSaysWhyTheGameEndsAndWhatToDo(ServerStatusKind kind, string title, string text, string button)
    {
        canvas.Open(SdkTransportError.Unknown, new ServerStatus { Type = kind });
        Assert.Equal((title, text, button), Shown());
    }

    [Theory]
    [InlineData(Connection, "Connection", "Connection", "Reload")]
    [InlineData(ExecuteCommand, "GenericError", "ExecuteCommand ContactSupport", "Reload")]
    [InlineData(CreateSession, "GenericError", "CreateSession ContactSupport", "Reload")]
    [InlineData(SdkTransportError.Unknown, "GenericError", "Reload ContactSupport", "Reload")]
    public void ALostConnectionAndALostCommandReadDifferently(SdkTransportError error, string title, string text, string button)
    {
        canvas.Open(error);
        Assert.Equal((title, text, button), Shown());
    }

    [Fact]
    public void TheFirstErrorStaysUntilTheGameGivesUp()
    {
        canvas.Open(ExecuteCommand);
        canvas.Open(Connection);
        Assert.Equal("ExecuteCommand ContactSupport", Shown().Text);
        canvas.OpenWithGenericError();
        Assert.Equal("Reload ContactSupport", Shown().Text);
        canvas.Hide();
        canvas.Open(Connection);
        Assert.Equal("Connection", Shown().Title);
    }

    /// <summary>Title and text by the middle of their keys, and the buttons that can be touched.</summary>
    (string Title, string Text, string Buttons) Shown()
    {
        var texts = canvas.Owner.AllInChildren<Text>();
        return (Short(texts[0].Value), Short(texts[1].Value), string.Join(' ', canvas.Owner.AllInChildren<Button>().Select(button => button.Owner.Name)));
    }

    static string Short(string keys) =>
        string.Join(' ', keys.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split('.')[1]));
}
