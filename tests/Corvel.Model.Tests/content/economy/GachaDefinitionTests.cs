/*
 * Pins how gacha and pool records turn their compact texts into pools, tags and weighted items,
 * which records ThrowIfInvalid refuses, and which items a player is offered. The parsing tests
 * compare whole lists, so order matters as much as content. In the last test one nested fake
 * serves as both weight resolver and promotion query, while a FakeAvailability carries the
 * ownership rule.
 */
namespace Corvel.Model.Tests.Content;

public sealed class GachaDefinitionTests
{
    [Theory]
    [InlineData("Standard 90,Featured 10")]
    [InlineData("Standard 90, Featured 10")]
    public void AGachaNamesItsPools(string pools) => Assert.Equal(
        [new GachaPoolData("Standard", 90), new GachaPoolData("Featured", 10)],
        new GachaDefinition { PoolString = pools }.Pools);

    /// <summary>
    /// The gacha's own Id is appended after the listed tags, so it counts as one more tag.
    /// </summary>
    [Fact]
    public void AGachaAnswersToItsTagsAndId() =>
        Assert.Equal(["a", "b", "G"], new GachaDefinition { Id = "G", TagString = "a, b" }.Tags);

    /// <summary>
    /// Items are split at semicolons, with or without a space after them. The flag may be left out,
    /// which means false, and its case does not matter.
    /// </summary>
    [Fact]
    public void APoolNamesItsItems() => Assert.Equal(
        [new GachaPoolItem("HeroA", 10, false), new GachaPoolItem("HeroB", 5, true), new GachaPoolItem("HeroC", 1, false)],
        new GachaPoolDefinition { ItemWeightString = "HeroA(10);HeroB(5, TRUE); HeroC(1,false)" }.PoolItems);

    /// <summary>
    /// Each row breaks one rule and keeps the others, so the exact message shows which check
    /// refused the pool.
    /// </summary>
    [Theory]
    [InlineData("", "P", false, "The item weight string didnt result in any items in GachaPoolDefinition with Id: 1. ItemWeightString was: ")]
    [InlineData("A(1)", "", false, "GachaPoolDefinition with Id: 1 was missing PoolName, it must be defined.")]
    [InlineData("A(1)", "P", true,
        "GachaPoolDefinition with Id: 1 has UseVariableProbability set to true but VariableProbabilityFunction is empty")]
    public void AFaultyPoolIsRefused(string items, string name, bool variable, string message)
    {
        var pool = new GachaPoolDefinition { Id = "1", ItemWeightString = items, PoolName = name, UseVariableProbability = variable };
        Assert.Equal(message, Assert.Throws<InvalidDataException>(pool.ThrowIfInvalid).Message);
    }

    /// <summary>
    /// The second space between name and weight is enough to make the entry unreadable and the
    /// gacha invalid.
    /// </summary>
    [Fact]
    public void AGachaWithoutPoolsIsRefused() => Assert.Throws<InvalidDataException>(
        new GachaDefinition { Id = "G", PoolString = "Standard  90" }.ThrowIfInvalid);

    /// <summary>
    /// An item flagged true needs to be owned already: HeroB passes and HeroC is dropped. Promotion
    /// filtering then removes the fully promoted HeroB, unless that would empty the list. The
    /// ownership flag has no such fallback, so HeroC alone gives an empty result.
    /// </summary>
    [Theory]
    [InlineData("HeroA(1);HeroB(1, true);HeroC(1, true)", false, "HeroA HeroB")]
    [InlineData("HeroA(1);HeroB(1)", true, "HeroA")]
    [InlineData("HeroB(1)", true, "HeroB")] // nothing is left, so the player gets more of what he owns
    [InlineData("HeroC(1, true)", false, "")]
    public void PlayersGetWhatIsOfUseToThem(string items, bool promotionFiltering, string expected)
    {
        var pool = new GachaPoolDefinition { ItemWeightString = items, UsePromotionFiltering = promotionFiltering };
        var player = new HeroBIsFullyPromoted();

        var available = pool.GetAvailablePoolItems(player, OwnerOfHeroB, player);

        Assert.Equal(expected, string.Join(' ', available.Select(item => item.ItemId)));
        // The items are written with weight 1, so a 7 proves that the resolver's weight replaced
        // it.
        Assert.All(available, item => Assert.Equal(7, item.Weight));
    }

    static FakeAvailability OwnerOfHeroB => new() { Rule = "Inventory.AmountOfItemsWithId(\"HeroB\") > 0" };

    sealed class HeroBIsFullyPromoted : IWeightResolver, IPromotionQueryService
    {
        public int GetWeightForItem(GachaPoolItem poolItem) => 7;

        public void SetPool(IReadOnlyList<GachaPoolItem> pool, GachaPoolDefinition poolDefinition)
        {
        }

        public bool IsAlreadyMaxPromoted(string definitionId) => definitionId == "HeroB";

        public bool CouldBeMaxPromoted(string definitionId) => false;

        public bool CanAutoPromote(Func<ICharacterItem, bool> usingCharacterFilter) => false;
    }
}
