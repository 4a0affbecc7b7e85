/*
 * Checks the on-disk record store, its refusal of path-like names, and the query builder that goes
 * with it. xUnit builds a new instance per test, so each test gets its own temporary folder and
 * Dispose removes it afterwards. Saving and loading go through separate service objects that share
 * only this folder.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class DiscoveryTests : IDisposable
{
    static readonly GuildCard s_card = new() { Title = "Rye & Co" };

    readonly string folder = Directory.CreateTempSubdirectory("discovery").FullName;

    /// <summary>
    /// Recursive, because the tests leave files behind and a plain delete fails on a folder that
    /// isn't empty.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void OfflineARecordIsFoundUnderItsTypeAndId()
    {
        new PlexaDiscoveryService(folder).SaveDiscoverable("abc", s_card);

        // A second service has no memory of the first, so the record can only come from the disk.
        var next = new PlexaDiscoveryService(folder);
        Assert.Equal(new JsonSerializer().Serialize(s_card), next.LoadDiscoverable("GuildCard", "abc"));
        Assert.Null(next.LoadDiscoverable("GuildCard", "other"));

        next.ClearAllPlayerDiscoverables();
        Assert.Null(next.LoadDiscoverable("GuildCard", "abc"));
    }

    /// <summary>Commands send records: one that failed here would end the game.</summary>
    [Fact]
    public void ADiskThatTakesNothingFailsNoCommand()
    {
        // A plain file takes the name Discovery, so no directory of that name can be made; the
        // test passes if the save throws nothing.
        File.WriteAllText(Path.Combine(folder, "Discovery"), "no folder");

        new PlexaDiscoveryService(folder).SaveDiscoverable("abc", s_card);
    }

    [Theory]
    [InlineData("../../saves/player")]
    [InlineData("..\\player")]
    public void NoIdLeadsOutOfTheFolder(string id)
    {
        var service = new PlexaDiscoveryService(folder);

        Assert.Throws<ArgumentException>(() => service.SaveDiscoverable(id, s_card));
        Assert.Throws<ArgumentException>(() => service.LoadDiscoverable("GuildCard", id));
        // The type name must be refused as well as the id.
        Assert.Throws<ArgumentException>(() => service.LoadDiscoverable(id, "abc"));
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
