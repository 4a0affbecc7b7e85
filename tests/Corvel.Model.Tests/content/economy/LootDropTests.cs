/*
 * Covers the path of a loot drop: filter texts become weighted words, heroes are sorted into the
 * combinations of those words, and a pull draws from the result. Entries have to be sorted in
 * before weights are generated or a pull is made, which the Open helper takes care of. Other tests
 * follow the pity rules, which shift weight to a desired word and count the pulls that missed it.
 * Weights come out as integers scaled by 100000.
 */
namespace Corvel.Model.Tests.Content;

public sealed class LootDropTests
{
    static readonly CharacterDefinition[] s_heroes =
        [Hero("Hero_A", Tier.Cool), Hero("Hero_B", Tier.Awesome), Hero("Hero_C", Tier.Mega), Hero("Hero_D", Tier.Cool)];

    /// <summary>
    /// ItemType has no number and so weighs 1, which is added to the weight of each tier.
    /// </summary>
    readonly LootDropDefinition drop = new() { Id = "Drop", ItemType = "Character", Tier = "Cool 70, Awesome 25, Mega 5" };

    /// <summary>
    /// For Cool the sum is 1 + 70 = 71, scaled to 7100000. Awesome gives 26 and Mega 6 in the same
    /// way.
    /// </summary>
    [Fact]
    public void TheWeightsOfAllWordsAddUp()
    {
        var builder = Open(drop);
        Assert.Equal([7100000, 2600000, 600000], builder.WeightedPermutations.GenerateWeights());
    }

    /// <summary>
    /// Just the Mega hero is sorted in, so Cool and Awesome keep their places in the list with
    /// weight 0. Positions have to stay stable because pity refers to words by index.
    /// </summary>
    [Fact]
    public void ACombinationWithoutItemsIsNeverDrawn()
    {
        var builder = new LootDropBuilder(null, drop, null);
        builder.SortDataEntriesToCategories([s_heroes[2]]);
        Assert.Equal([0, 0, 600000], builder.WeightedPermutations.GenerateWeights());
    }

    /// <summary>
    /// Results depend on how far the random state advances, so a pull that drew more or fewer
    /// numbers would change everything drawn after it from the same model. A second model with the
    /// same seed gives the state to expect.
    /// </summary>
    [Fact]
    public void APullTakesThreeDraws()
    {
        var random = new RandomModel(7);
        Open(drop).PullGacha(random);

        var expected = new RandomModel(7);
        for (var i = 0; i < 3; i++)
            expected.Next();
        Assert.Equal(expected.State, random.State);
    }

    [Fact]
    public void PityTakesItsWeightFromTheOtherWords()
    {
        // ItemType is left out here, so the weights start at a plain 70, 25 and 5.
        var tiers = Open(new LootDropDefinition { Id = "Drop", Tier = drop.Tier }).WeightedPermutations;

        // The return value is the index of the desired word. Raising Mega from 5 to 50 takes 45
        // from the others in equal halves: 70 - 22.5 = 47.5 and 25 - 22.5 = 2.5.
        Assert.Equal(2, tiers.PityAdjustWeights("Mega", 50));
        Assert.Equal([4750000, 250000, 5000000], tiers.GenerateWeights());
        tiers.PityAdjustWeights("Mega", 100);
        // Equal shares can push a small word below zero: at 100 Awesome ends at 25 - 47.5 = -22.5.
        Assert.Equal(-2250000, tiers.Permutations[1].GetWeight());
        // A word that is not among the filters gives -1.
        Assert.Equal(-1, tiers.PityAdjustWeights("Rad", 50));
    }

    [Fact]
    public void TheChanceRisesWithEveryMissUntilAHit()
    {
        var pity = new LootDropPityDefinition { DesiredElement = "Mega", SigmaOffset = 10, KFactor = 0.5, SigmaBaseRate = 0.05 };
        var builder = new LootDropBuilder(new MissedPulls(10), drop, pity);
        // At SigmaOffset misses the chance is exactly one half; with no misses it lies slightly
        // above SigmaBaseRate.
        Assert.Equal(0.5, builder.GeneratePityWeight(10));
        Assert.Equal("0.057", builder.GeneratePityWeight(0).ToString());

        // A chosen index other than the desired one adds a miss to the 10 read from the model, and
        // a hit sets the count to 0.
        builder.IncrementMissedPulls(chosenIndex: 0, desiredIndex: 2);
        Assert.Equal(11, builder.GetMissedPulls());
        builder.IncrementMissedPulls(chosenIndex: 2, desiredIndex: 2);
        Assert.Equal(0, builder.GetMissedPulls());
    }

    /// <summary>
    /// The cases cover a tier no hero has, one word used in two filters, a zero total, a total
    /// above the limit, and no filter. The limit of 21474 follows from the scale: times 100000 it
    /// still fits an int, while 21475 would not. Opening and pulling share one lambda, so the error
    /// may come from either step.
    /// </summary>
    [Fact]
    public void FaultyFiltersAreErrorsOfContent()
    {
        (LootDropDefinition Drop, string Message)[] cases =
        [
            (new() { Id = "D", Tier = "Rad" }, "LootDrop error: No items were sorted into any category with D Rules:[Tier:Rad ] UsedPoolSize:4"),
            (new() { Id = "D", Tier = "Awesome", Rarity = "Awesome" }, "Categories must be unique. Duplicated category found with Id: Awesome"),
            (new() { Id = "D", Tier = "Cool 0" }, "All permutation weights ended up zero"),
            (new() { Id = "D", Tier = "Cool 15000, Awesome 15000" }, "All weights of a loot drop may add up to no more than 21474."),
            (new() { Id = "D" }, "Loot drop D has no filter, so nothing can come out of it."),
        ];
        Assert.All(cases, each => Assert.Equal(
            each.Message, Assert.Throws<InvalidOperationException>(() => Open(each.Drop).PullGacha(new RandomModel(1))).Message));
    }

    /// <summary>
    /// A weight is read when exactly two parts remain after splitting at spaces, so a third part
    /// brings back the default of 1. Surplus spaces are ignored.
    /// </summary>
    [Theory]
    [InlineData("Rad 5 extra", "Rad", 1)]
    [InlineData("Good 0.5,Great 2", "Good", 0.5)]
    [InlineData(" Cool  70 ", "Cool", 70)]
    public void AWordMayHaveAWeight(string filter, string word, double weight)
    {
        var first = new LootDropCategoryData(LootDropCategoryType.Tier, filter).ParseWords()[0];
        Assert.Equal((word, weight), (first.Id, (double)first.OriginalWeight));
    }

    static LootDropBuilder Open(LootDropDefinition drop)
    {
        var builder = new LootDropBuilder(null, drop, null);
        builder.SortDataEntriesToCategories(s_heroes);
        return builder;
    }

    static CharacterDefinition Hero(string id, Tier tier) => new() { Id = id, Tier = tier };

    sealed record MissedPulls(int Count) : IGachaModel
    {
        public int GetAmountOfMissedPulls(string lootDropId) => Count;

        /// <summary>
        /// Throws so that a test fails if the builder writes to the model while it counts misses.
        /// </summary>
        public void SetOrAddMissedPulls(string lootDropId, int amount) => throw new NotSupportedException();
    }
}
