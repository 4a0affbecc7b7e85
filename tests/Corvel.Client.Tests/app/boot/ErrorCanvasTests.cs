namespace Corvel.Client.Tests.App.Boot;

using static Brox.Sdk.Communication.ServerStatusKind;
using static Orlend.Sdk.Pipeline.SdkTransportError;

public sealed class ErrorCanvasTests : IDisposable
{
    readonly World world = new();
    readonly IocContainer services = new IocContainer()
        .RegisterSingleton<ILoggingService>(new FakeLog())
        .RegisterSingleton(Stub.Of<IReloadGame>())
        .RegisterSingleton<ILocalizationProvider>(new FakeTexts());
    readonly ErrorCanvas canvas;

    public ErrorCanvasTests()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        canvas = ErrorCanvas.Create(services);
    }

    public void Dispose() => world.Dispose();

    /// <summary>Whoever is shut out without end reads it, too.</summary>
    [Theory]
    [InlineData(Maintenance, "Maintenance", "Maintenance", "Reload")]
    [InlineData(HostMaintenance, "Maintenance", "HostMaintenance", "Reload")]
    [InlineData(UpgradeVersion, "UpgradeVersion", "UpgradeVersion", "Quit")]
    [InlineData(VersionBlocked, "VersionBlocked", "UpgradeVersion", "Quit")]
    [InlineData(DeviceBlocked, "DeviceBlocked", "DeviceBlocked", "Quit")]
    [InlineData(PlayerBlocked, "PlayerBlocked", "PlayerBlocked", "Quit")]
    [InlineData(GeoBlocked, "GeoBlocked", "Reload", "Reload")]
    [InlineData(AnotherConnection, "AnotherConnection", "AnotherConnection", "Reload")]
    public void TheGameServiceSaysWhyTheGameEndsAndWhatToDo(ServerStatusKind kind, string title, string text, string button)
    {
        canvas.Open(SdkTransportError.Unknown, new ServerStatus { Type = kind, RelativeTime = long.MaxValue });
        Assert.Equal((title, text, button), Shown());
    }

    [Theory]
    [InlineData("", "Quit")]
    [InlineData("https://store.example/brenmoor", "Store")]
    public void NobodyIsSentToAStoreWithoutAnAddress(string address, string button)
    {
        services.RegisterFactoryMethod<IConfigProvider>(() => new BattleSettings().With(GameStoreConstants.GetStoreConfigUrlKey(), address));
        canvas.Open(SdkTransportError.Unknown, new ServerStatus { Type = UpgradeVersion });
        Assert.Equal(button, Shown().Buttons);
    }

    [Theory]
    [InlineData(Connection, "Connection", "Connection", "Reload")]
    [InlineData(ExecuteCommand, "GenericError", "ExecuteCommand", "Reload")]
    [InlineData(CreateSession, "GenericError", "CreateSession", "Reload")]
    [InlineData(SdkTransportError.Unknown, "GenericError", "Reload", "Reload")]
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
        Assert.Equal("ExecuteCommand", Shown().Text);
        canvas.OpenWithGenericError();
        Assert.Equal("Reload", Shown().Text);
        canvas.Hide();
        canvas.Open(Connection);
        Assert.Equal("Connection", Shown().Title);
    }

    [Fact]
    public void UntilThereAreTextsThePageHasWordsOfItsOwn()
    {
        services.RegisterSingleton(Stub.Of<ILocalizationProvider>(), allowOverWrite: true);
        var early = ErrorCanvas.Create(services);
        early.OpenWithGenericError();
        Assert.Equal("The Lamps Flickered", early.Owner.AllInChildren<Text>()[0].Value);
    }

    [Theory]
    [InlineData(ExecuteCommand, "ExecuteCommand ContactSupport", "Reload Support")]
    [InlineData(Connection, "Connection", "Reload")]
    public void OnlyWhereSomebodyReadsLettersThePlayerCanWriteOne(SdkTransportError error, string text, string buttons)
    {
        services.RegisterSingleton(Stub.Of<ICustomerSupport>());
        canvas.Open(error);
        Assert.Equal((text, buttons), (Shown().Text, Shown().Buttons));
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
