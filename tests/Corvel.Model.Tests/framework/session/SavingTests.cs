/*
 * Follows a player through saving, loading and migration, mostly by starting a second
 * BakerySession from the bytes of a first. Two results matter: Stored, which the session hands
 * back right after loading, and Services.Saved, which collects what Game.Save writes. Save writes
 * only after a change, so several tests run an empty command first or clear the collection to see
 * what is new.
 */
namespace Corvel.Model.Tests.Framework;

using System.Text;

public sealed class SavingTests
{
    [Fact]
    public void APlayerSurvivesSavingAndLoadingToTheByte()
    {
        var session = new BakerySession();
        session.Run(context =>
        {
            session.Baker.Oven = context.ModelService.Create<Oven>();
            session.Baker.FavouriteOven = new(session.Baker.Oven);
        });
        session.Run(new BakeCommand { Loaves = 3, Baker = new(session.Baker) });
        var saved = session.Save();

        var reloaded = new BakerySession(saved);

        Assert.Equal(3, reloaded.Baker.Loaves);
        Assert.Same(reloaded.Baker.Oven, reloaded.Baker.FavouriteOven!.Ref);
        // The empty command counts as a change, so that Save writes the reloaded player and there
        // are bytes to compare.
        reloaded.Run(_ => { });
        Assert.Equal(saved, reloaded.Save());
    }

    [Fact]
    public void ANewPlayerIsTheFirstModelAndIsWorthSaving()
    {
        var session = new BakerySession();

        Assert.Equal(1, session.Baker.RefId);
        // The token is two groups of four digits or lower-case letters, without a, e, i, o and u.
        Assert.Matches("^[bcdfghj-np-tv-z0-9]{4}-[bcdfghj-np-tv-z0-9]{4}$", session.Baker.PlayerInfo.LocatorToken);
        Assert.Equal(session.Stored.ToArray(), session.Save());
        // Loading a current save must return the same bytes: no new token, no other change.
        Assert.Equal(session.Stored.ToArray(), new BakerySession(session.Save()).Stored.ToArray());
    }

    [Fact]
    public void DataFromBeforeTheEnvelopeStillLoads()
    {
        // No game has numbered this baker, so the test sets the RefId a first model would get, and
        // the running number to match.
        var bare = BakerySession.Serializer.SerializeWithType(new Baker { RefId = 1, RunningRefId = 1, Loaves = 3 });

        Assert.Equal(3, new BakerySession(bare).Baker.Loaves);
    }

    [Fact]
    public void AnOldSaveIsBroughtUpToDateAndStoredAgain()
    {
        var old = new BakerySession().Save();

        var session = new BakerySession(old, migrations: new LoafMigration());

        Assert.Equal(7, session.Baker.Loaves);
        // The bytes to store already contain the migrated version, before any command or save.
        Assert.Equal("7.0.0", ModelEnvelope.Load(session.Stored.ToArray(), null).ModelVersion);
        session.Game.Save(session.Services);
        Assert.Single(session.Services.Saved);
    }

    /// <summary>
    /// The JSON goes straight to the serializer without a GameManager, so the token is made while
    /// reading. ODD does not fit the pattern of new tokens and is kept all the same.
    /// </summary>
    [Theory]
    [InlineData("""{"__playerInfo":{"LocatorToken":"ODD"}}""", "^ODD$")]
    [InlineData("""{"__playerInfo":{"LocatorToken":""}}""", "^.{4}-.{4}$")]
    [InlineData("""{"__playerInfo":{}}""", "^.{4}-.{4}$")]
    [InlineData("{}", "^.{4}-.{4}$")]
    public void APlayerKeepsTheTokenAndGetsOneWhereItIsMissing(string saved, string token) =>
        Assert.Matches(token,
            BakerySession.Serializer.Deserialize<Baker>(Encoding.UTF8.GetBytes(saved))!.PlayerInfo.LocatorToken);

    [Fact]
    public void OnlyAChangeIsWrittenAgain()
    {
        var session = new BakerySession();
        session.Save();
        // Drops the first save, so that the checks below count later writes only.
        session.Services.Saved.Clear();

        session.Run(new LookCommand());
        session.Game.Save(session.Services);
        Assert.Empty(session.Services.Saved);

        session.Run(_ => { });
        session.Game.Save(session.Services);
        Assert.Single(session.Services.Saved);
    }

    /// <summary>A service may send it once more: what has been done since stays.</summary>
    [Fact]
    public void ADynamicModelIsSavedApartAndAttachedWhenItIsLoadedFirst()
    {
        var session = new BakerySession();
        session.Run(context => session.Baker.Cellar = context.ModelService.CreateDynamicModel<Cellar>());
        session.Baker.Cellar!.Ref!.Sacks = 5;
        session.Save();
        // Two entries were saved, the player and the cellar; this takes the cellar, whose key is
        // its id.
        var (id, cellar) = session.Services.Saved.Single(model => model.Key != "");

        var reloaded = new BakerySession(session.Services.Saved[""]);
        Assert.Null(reloaded.Baker.Cellar!.Ref);
        reloaded.Game.ModelManager.LoadDynamicModel(cellar);

        Assert.Equal(id, reloaded.Baker.Cellar.RefId.ToString());
        Assert.Equal(5, reloaded.Baker.Cellar.Ref!.Sacks);

        reloaded.Baker.Cellar.Ref.Sacks = 6;
        // The saved cellar holds 5 sacks. Loading it again must throw and not overwrite the 6 that
        // the player has by now.
        Assert.ThrowsAny<Exception>(() => reloaded.Game.ModelManager.LoadDynamicModel(cellar));
        Assert.Equal(6, reloaded.Baker.Cellar.Ref.Sacks);
    }

    /// <summary>Gives every baker of an old save seven loaves.</summary>
    sealed class LoafMigration : IModelMigrationService
    {
        public IModelMigrationContext ModelMigrationContext => throw new NotSupportedException();

        /// <summary>
        /// Works on the envelope in place. The payload has to be written with its type again, as it
        /// was read, and true reports that the envelope has changed.
        /// </summary>
        public bool MigrateIfNeeded(ModelEnvelope envelope)
        {
            var baker = BakerySession.Serializer.DeserializeWithType<Baker>(envelope.Payload)!;
            baker.Loaves = 7;
            envelope.Payload = BakerySession.Serializer.SerializeWithType(baker);
            envelope.ModelVersion = "7.0.0";
            return true;
        }
    }
}
