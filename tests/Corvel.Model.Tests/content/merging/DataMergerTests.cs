/*
 * Exercises the merger on small nested types: containers are merged one by one, patches are
 * applied once, and then the result is read. Records are matched by Id and type. The merger finds
 * the list of a container through its attribute, even on a private field, and its constructor
 * refuses containers whose attributes do not fit. The Animal records compare by value, so whole
 * results can be checked at once.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;

public sealed class DataMergerTests
{
    readonly DataMerger<Zoo> merger = new();

    record Animal(string Id, int Attack = 0) : IGameDataEntry
    {
        /// <summary>
        /// Private and renamed on purpose for the patch test: a patch reaches it by its JSON name
        /// Sound, not by the field name.
        /// </summary>
        [JsonProperty("Sound")]
        string call = "";

        public int Attack { get; private set; } = Attack;
        public string Call => call;
    }

    /// <summary>
    /// Shares Ids with Animal but is a type of its own, so Bird Owl and Animal Owl are different
    /// records to the merger.
    /// </summary>
    sealed record Bird(string Id) : Animal(Id);

    sealed class Zoo
    {
        [GameDataEntryCollection(typeof(Animal))]
        List<Animal>? animals;

        /// <summary>
        /// Leaves the list null, which the merger has to accept as a container with nothing to add.
        /// </summary>
        public Zoo()
        {
        }

        public Zoo(params Animal[] animals) => this.animals = [.. animals];

        public List<Animal>? Animals => animals;
    }

    /// <summary>
    /// A replacement keeps the place of the record it replaces: Fox 3 stays first and Owl 5 stays
    /// second, while Elk is new and goes last. This also holds for repeats within one container.
    /// </summary>
    [Fact]
    public void ALaterRecordTakesThePlaceOfTheEarlierOneWithItsId()
    {
        merger.Merge(new Zoo(new("Fox", 1), new("Owl", 2), new Bird("Owl"), new("Fox", 3)));
        merger.Merge(new Zoo());
        merger.Merge(new Zoo(new("Elk", 4), new("Owl", 5)));
        Assert.Equal([new("Fox", 3), new("Owl", 5), new Bird("Owl"), new("Elk", 4)], merger.GetResult().Animals!);
    }

    /// <summary>
    /// Priority 0 beats -1, so Hero_2 is multiplied and does not become 7. Hero_1 matches both
    /// lines of the same patch and gets the absolute 50, not 110. The count of 3 covers two Attack
    /// values and one Sound; the patch for Plant matches no type and is passed over.
    /// </summary>
    [Fact]
    public void EachValueIsPatchedOnceByTheMostImportantReplacement()
    {
        merger.Merge(new Zoo(new("Hero_1", 100), new("Hero_2", -100), new("Boss_1", 100)));
        var replaced = merger.ApplyPatches(
            new DataPatch("Animal", "Hero_2", "Attack", "7", priority: -1),
            new DataPatch("Animal", ",Attack,Hero_*,M,1.1\n,Attack,Hero_1,A,50\n,Sound,Boss_1,C,Grr", priority: 0),
            new DataPatch("Plant", "*", "Height", "1", priority: 0));
        Assert.Equal(3, replaced);
        // Multiplying -100 by 1.1 gives -109 here and not -110, so the rounding of negative values
        // is pinned as well.
        Assert.Equal([50, -109, 100], merger.GetResult().Animals!.Select(animal => animal.Attack));
        Assert.Equal("Grr", merger.GetResult().Animals![2].Call);
    }

    [Fact]
    public void APatchOfAnUnknownMemberIsRefused()
    {
        merger.Merge(new Zoo(new Animal("Fox")));
        // No record is called Elk, yet the patch is refused, so a misspelt member shows up even
        // when its selector matches nothing.
        var failure = Assert.Throws<InvalidOperationException>(() => merger.ApplyPatches(new DataPatch("Animal", "Elk", "Wings", "2", 0)));
        Assert.StartsWith("Data field Wings does not have a corresponding definition in type ", failure.Message);
    }

    [Fact]
    public void EachStepHappensOnceAndInItsOrder()
    {
        var zoo = new Zoo(new Animal("Fox"));
        merger.Merge(zoo);
        // Merging the same container object twice is refused, and so is a record with an empty Id.
        // Neither failure stops the merger from being used further.
        Assert.Throws<InvalidOperationException>(() => merger.Merge(zoo));
        Assert.Throws<InvalidOperationException>(() => merger.Merge(new Zoo(new Animal(""))));
        // A call without patches still counts as the patch step, so a second one is refused.
        merger.ApplyPatches();
        Assert.Throws<InvalidOperationException>(() => merger.ApplyPatches());
        merger.GetResult();
        Assert.Throws<InvalidOperationException>(() => merger.Merge(new Zoo()));
    }

    sealed class Twice
    {
        [GameDataEntryCollection(typeof(Animal))] public List<Animal> One = [];
        [GameDataEntryCollection(typeof(Animal))] public List<Animal> Two = [];
    }

    sealed class Unlisted
    {
        [GameDataEntryCollection(typeof(Animal))] public Animal? Only = null;
    }

    sealed class Mislabelled
    {
        [GameDataEntryCollection(typeof(Bird))] public List<Animal> Birds = [];
    }

    /// <summary>
    /// All three fail in the constructor, before any data is merged: two lists for one record type,
    /// a member that is not a list, and an attribute type that differs from the element type of its
    /// list.
    /// </summary>
    [Fact]
    public void AContainerWhoseCollectionsMakeNoSenseIsRefused()
    {
        Assert.Contains("multiple game data entry collections", Assert.Throws<InvalidOperationException>(() => new DataMerger<Twice>()).Message);
        Assert.Contains("must be assignable from IList", Assert.Throws<InvalidOperationException>(() => new DataMerger<Unlisted>()).Message);
        Assert.Contains("must be the same as", Assert.Throws<InvalidOperationException>(() => new DataMerger<Mislabelled>()).Message);
    }
}
