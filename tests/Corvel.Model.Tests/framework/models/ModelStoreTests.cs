/*
 * Checks how a model store hands out ids and attaches references. The running id lives on the
 * player rather than in the store, so the tests set and read it there.
 */
namespace Corvel.Model.Tests.Framework;

using Orlend.Sdk.ModelFramework;

public sealed class ModelStoreTests
{
    readonly PrimaryModel player = new();

    [Theory]
    [InlineData(false, 1, 2)]
    [InlineData(true, -1, -2)]
    public void NewModelsAreNumberedFromOneUpOrDown(bool negative, long first, long second)
    {
        // The flag decides the direction in which the player's counter moves, and thereby the sign
        // of the ids.
        var store = new ModelStore<IModel>(player, negative);
        Lantern[] lanterns = [new(), new()];

        foreach (var lantern in lanterns)
            store.Add(lantern);

        Assert.Equal([first, second], lanterns.Select(lantern => lantern.RefId));
        Assert.Equal(second, player.RunningRefId);
    }

    [Fact]
    public void ALoadedModelKeepsItsIdAndNoOtherMayTakeIt()
    {
        // The counter at 6 makes 7 the next id, which the loaded model already holds. Adding that
        // model leaves the counter alone, so the new Lantern collides and is refused instead of
        // replacing it.
        player.RunningRefId = 6;
        var store = new ModelStore<IModel>(player, useNegativeRefIds: false);
        var loaded = new Lantern { RefId = 7 };
        store.Add(loaded);

        Assert.Equal(6, player.RunningRefId);
        Assert.Throws<SdkException>(() => store.Add(new Lantern()));
        Assert.Same(loaded, store.GetAllModels()[7]);
    }

    [Fact]
    public void OnlyReferencesIntoThisStoreAreAttached()
    {
        var store = new ModelStore<IModel>(player, useNegativeRefIds: false);
        var unknown = new ModelRef<Lantern> { RefId = 5 };

        store.AttachModel(new ModelRef<Lantern>());
        // A store with positive ids passes over a reference without an id and one with a negative
        // id; only the unknown 5 is an error.
        store.AttachModel(new ModelRef<Lantern> { RefId = -5 });
        var failure = Assert.Throws<UnknownRefIdException>(() => store.AttachModel(unknown));

        Assert.Same(unknown, failure.ModelRef);
        Assert.Equal("Attempting to attach unknown model to ModelRef<Lantern>, id 5. " +
            "The model must be added with ModelStore.Add.", failure.Message);
    }

    sealed class Lantern : Model;
}
