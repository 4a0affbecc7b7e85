namespace Corvel.Model.Tests.Framework;

public sealed class DiscoveryTests : IDisposable
{
    static readonly GuildCard s_card = new() { Title = "Rye & Co" };

    readonly string folder = Directory.CreateTempSubdirectory("discovery").FullName;

    public DiscoveryTests() => PlexaDiscoveryService.PersistentDataPath = folder;

    public void Dispose()
    {
        PlexaDiscoveryService.PersistentDataPath = "";
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void OfflineARecordIsFoundUnderItsTypeAndId()
    {
        new PlexaDiscoveryService(offline: true).SaveDiscoverable("abc", s_card);

        Assert.Equal(new JsonSerializer().Serialize(s_card), PlexaDiscoveryService.LoadDiscoverable("GuildCard", "abc"));
        Assert.Null(PlexaDiscoveryService.LoadDiscoverable("GuildCard", "other"));

        PlexaDiscoveryService.ClearAllPlayerDiscoverables();
        Assert.Null(PlexaDiscoveryService.LoadDiscoverable("GuildCard", "abc"));
    }

    [Fact]
    public void OnlineTheDeviceKeepsNothing()
    {
        new PlexaDiscoveryService(offline: true).SaveDiscoverable("abc", s_card);

        new PlexaDiscoveryService(offline: false).SaveDiscoverable("def", s_card);

        Assert.Null(PlexaDiscoveryService.LoadDiscoverable("GuildCard", "abc"));
        Assert.Single(Directory.GetFiles(PlexaDiscoveryService.GetDiscoveryBasePath()));
    }

    [Theory]
    [InlineData("../../saves/player")]
    [InlineData("..\\player")]
    public void NoIdLeadsOutOfTheFolder(string id)
    {
        var service = new PlexaDiscoveryService(offline: true);

        Assert.Throws<ArgumentException>(() => service.SaveDiscoverable(id, s_card));
        Assert.Throws<ArgumentException>(() => PlexaDiscoveryService.LoadDiscoverable("GuildCard", id));
        Assert.Throws<ArgumentException>(() => PlexaDiscoveryService.LoadDiscoverable(id, "abc"));
    }

    [Fact]
    public void AQueryNamesItsTypeAndTakesEachParameterOnce()
    {
        var query = new DiscoveryQueryBuilder<GuildCard>("GetByName").WithParameter("@filteredClubName", "rye");

        Assert.Equal(new() { ["@typeName"] = "GuildCard", ["@filteredClubName"] = "rye" }, query.Build());
        Assert.Throws<ArgumentException>(() => query.WithParameter("@typeName", "Baker"));
    }

    sealed class GuildCard : IDiscoverable
    {
        public string Title { get; set; } = "";
    }
}
