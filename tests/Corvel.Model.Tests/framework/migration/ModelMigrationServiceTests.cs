/*
 * Checks how stored model data is brought up to the newest version by a chain of migrations. Save
 * makes an envelope with a type and version, Service prepares a migration service, and
 * MigrateIfNeeded changes payload and version in place. The nested Note classes are the migrations
 * under test; no test registers them, so the service finds them by itself. Four marker types
 * separate the cases: a sound chain, no migrations, a fork and a step backwards.
 */
namespace Corvel.Model.Tests.Framework;

using System.Text;
using Newtonsoft.Json.Linq;

public sealed class ModelMigrationServiceTests
{
    readonly FakeLog log = new();

    sealed class Diary;
    sealed class Postcard;
    sealed class Riddle;
    sealed class Mirror;

    /// <summary>
    /// Appends its word to the payload, so the final bytes tell which migrations ran and in what
    /// order.
    /// </summary>
    abstract class Note<T>(string word, string to, params string[] from) : IModelMigration<T>
    {
        public Version[] MigratesFrom => [.. from.Select(Version.Parse)];
        public Version MigratesTo => Version.Parse(to);
        public byte[] Migrate(byte[] data, IModelMigrationContext context) => [.. data, .. Encoding.UTF8.GetBytes(word)];
    }

    sealed class FirstEdition() : Note<Diary>("a", "1.0.0", "0.0.0");
    /// <summary>
    /// Starts from two versions, so data at 1.5.0 joins the chain that runs 0.0.0, 1.0.0, 2.0.0.
    /// </summary>
    sealed class SecondEdition() : Note<Diary>("b", "2.0.0", "1.0.0", "1.5.0");
    /// <summary>
    /// This and RightFork both start at 1.0.0, which leaves no single next step for a Riddle.
    /// </summary>
    sealed class LeftFork() : Note<Riddle>("", "2.0.0", "1.0.0");
    sealed class RightFork() : Note<Riddle>("", "3.0.0", "1.0.0");
    /// <summary>
    /// Leads from 1.2.0 down to 1.0.0, which is refused as a contradiction.
    /// </summary>
    sealed class Backwards() : Note<Mirror>("", "1.0.0", "1.2.0");

    /// <summary>
    /// "1.0" must count as 1.0.0, although System.Version treats the two as different, and a suffix
    /// such as "-beta" is ignored. A null result means that nothing was to be done.
    /// </summary>
    [Theory]
    [InlineData("0.0.0", "ab", "2.0.0")]
    [InlineData("1.0", "b", "2.0.0")]
    [InlineData("1.5.0-beta", "b", "2.0.0")]
    [InlineData("2.0.0", "", null)]
    public void OldDataTakesEveryStepToTheNewestVersion(string version, string steps, string? migrated)
    {
        var envelope = Save<Diary>(version);
        Assert.Equal(migrated is not null, Service().MigrateIfNeeded(envelope));
        Assert.Equal((steps, migrated ?? version), (Encoding.UTF8.GetString(envelope.Payload), envelope.ModelVersion));
    }

    /// <summary>
    /// In turn: newer than the last known version, between two known versions, and no version at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("3.0.0", "Trying to migrate ModelEnvelope (")]
    [InlineData("0.5.0", "Known data versions for the type are: 0.0.0, 1.0.0, 1.5.0, 2.0.0")]
    [InlineData("new", "Model migration service received invalid version 'new'")]
    public void DataThatNoMigrationUnderstandsIsRefusedUntouched(string version, string message)
    {
        var envelope = Save<Diary>(version);
        Assert.Contains(message, Assert.ThrowsAny<InvalidOperationException>(() => Service().MigrateIfNeeded(envelope)).Message);
        // A refusal must come before the envelope is changed, so the payload is still empty and
        // the version as given.
        Assert.Equal((0, version), (envelope.Payload.Length, envelope.ModelVersion));
    }

    [Fact]
    public void MigrationStopsBeforeTheHighestVersionAllowed()
    {
        var envelope = Save<Diary>("0.0.0");
        // The limit may itself be reached: the step to 1.0.0 runs, and the one to 2.0.0 is left
        // out and logged.
        Assert.True(new ModelMigrationService(Context(), new Version(1, 0, 0)).WithModel<Diary>().MigrateIfNeeded(envelope));
        Assert.Equal("1.0.0", envelope.ModelVersion);
        Assert.Contains(log.Entries, entry => entry.Contains("would exceed max version 1.0.0"));
    }

    [Fact]
    public void ATypeWithoutMigrationsStaysAtTheFirstVersion()
    {
        Assert.Equal(new Version(0, 0, 0), ModelMigrationService.GetCurrentModelVersion(typeof(Postcard), null));
        Assert.False(Service().MigrateIfNeeded(Save<Postcard>("0.0.0")));
        // Service doesn't register Riddle, so its fork isn't reported here and the answer is
        // simply false.
        Assert.False(Service().MigrateIfNeeded(Save<Riddle>("1.0.0")));
    }

    [Fact]
    public void ContradictingMigrationsFailOnEveryUseSoThatNothingIsStampedWrongly()
    {
        // The second round makes sure that a failure isn't remembered as a usable version after
        // the first.
        for (var i = 0; i < 2; i++)
        {
            var fork = Assert.Throws<InvalidOperationException>(() => ModelMigrationService.GetCurrentModelVersion(typeof(Riddle), null));
            Assert.Equal("Multiple migrations define migration from 1.0.0", fork.Message);
            Assert.Throws<InvalidOperationException>(() => ModelMigrationService.GetCurrentModelVersion(typeof(Mirror), null));
        }
    }

    [Fact]
    public void ANewModelTakesTheNextFreeRefId()
    {
        var (player, diary) = (JObject.Parse("""{"RunningRefId":41}"""), new JObject());
        MigrationHelper.AssignNewModelRefId(player, diary);
        Assert.Equal((42, 42), ((int)player["RunningRefId"]!, (int)diary["RefId"]!));
        // The diary already has its id, so assigning another is refused.
        Assert.Throws<InvalidOperationException>(() => MigrationHelper.AssignNewModelRefId(player, diary));
    }

    ModelMigrationService Service() => new ModelMigrationService(Context()).WithModel<Diary>().WithSharedModel<Postcard>();

    /// <summary>
    /// Passes the test's own log, so that entries written during migration can be checked
    /// afterwards.
    /// </summary>
    ModelMigrationContext Context() => new(new JsonSerializer(), log);

    static ModelEnvelope Save<T>(string version) => new() { ModelType = typeof(T), ModelVersion = version };
}
