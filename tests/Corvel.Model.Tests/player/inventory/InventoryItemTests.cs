/*
 * Exercises an inventory item against fake content: level and rarity limits, the level a gaming
 * table lends, the price of a level, promotion, equipment, equality and power. xUnit builds a new
 * instance of the class for each test, so marta starts again as a level 1 hero of rarity Good, and
 * nothing one test does to her reaches the next. Items come from the fake model factory and take
 * their definition from the fake content, whose character provider also serves as the upgrade
 * provider that level and rarity calls need.
 */
namespace Corvel.Model.Tests.Player;

public sealed class InventoryItemTests
{
    readonly FakeContent content = new();
    readonly FakeModels models = new();
    readonly ICharacterUpgradeProvider heroes;
    readonly InventoryItem marta;

    public InventoryItemTests()
    {
        heroes = (ICharacterUpgradeProvider)content.GetCharacterProvider();
        marta = Create("Marta");
    }

    /// <summary>
    /// Gives a separate item on each call, even for the same id. The promotion and equality tests
    /// rely on that to have two distinct Martas.
    /// </summary>
    InventoryItem Create(string id)
    {
        var item = models.Create<InventoryItem>();
        item.InitWithParams(id, content);
        return item;
    }

    [Fact]
    public void AHeroGrowsWithinTheLimitsOfItsRarity()
    {
        Assert.Equal((1, Rarity.Good, 20), (marta.Level, marta.Rarity, marta.MaxLevel));
        Assert.Throws<ArgumentOutOfRangeException>(() => marta.SetLevel(21, heroes));

        // Level 21 was just refused because Good ends at 20. The promotion has to come first: it
        // lifts the limit to 30, and the same level is then accepted.
        marta.RarityUp(heroes);
        marta.SetLevelAndUpdateCharacterNonSerializedFields(21, heroes);

        Assert.Equal((21, 30, 200), (marta.Level, marta.MaxLevel, (int)marta.MaxHealth));
        Assert.True(marta.Tags.IsSupersetOf(["Baker", "Great", "Level21"]));
        Assert.Throws<ArgumentOutOfRangeException>(() => marta.RarityUp(heroes));
    }

    [Fact]
    public void TheGamingTableLendsItsLevel()
    {
        marta.SetGamingTableLevel(25, heroes);
        // The lent 25 shows in Level even though it lies above the limit of 20 for Good, while
        // RealLevel keeps the hero's own 1. Removing the lent level therefore has a value to fall
        // back to.
        Assert.Equal((25, 1), (marta.Level, marta.RealLevel));
        Assert.Equal(
            LevelUpValidationResult.AssignedToGamingTableSlot, marta.CanLevelUp(content, new InventoryItemCollection(), heroes));

        marta.RemoveGamingTableLevel(heroes);
        Assert.Equal((1, false), (marta.Level, marta.IsGamingTableLevelActive));
    }

    [Fact]
    public void ALevelHasToBePaid()
    {
        var inventory = InventoryParser.CreateInventoryFromString("Currency{Gold(9)}", content, models, null);
        inventory.WithValidator(new CorvelTransactionValidator());
        inventory.CreateTransaction(); // lets its currencies merge
        Assert.Equal(LevelUpValidationResult.InsufficentResources, marta.CanLevelUp(content, inventory, heroes));

        // 9 Gold was one short, and 9 + 1 = 10 pays for the level. The same 10 is still there at
        // level 20, where the limit decides the result.
        inventory.AddCurrencyAmountWithDefinitionId("Gold", 1);
        Assert.Equal(LevelUpValidationResult.Ok, marta.CanLevelUp(content, inventory, heroes));

        marta.SetLevel(20, heroes);
        Assert.Equal(LevelUpValidationResult.AlreadyMaxLevel, marta.CanLevelUp(content, inventory, heroes));
    }

    [Fact]
    public void APromotionTakesOtherCharacters()
    {
        var roster = new InventoryItemCollection();
        roster.AddCharacter(marta);
        roster.AddCharacter(Create("Agnes"));
        var costs = heroes.GetRarityDefinition(Rarity.Good).RarityCost!;
        // Marta herself and another hero do not count towards the cost; a second Marta does.
        // Doubling the cost list then asks for more copies than the one at hand.
        Assert.False(marta.CanCharacterBePromoted(roster, costs));

        var copy = Create("Marta");
        roster.AddCharacter(copy);
        Assert.True(marta.CanCharacterBePromoted(roster, costs));
        Assert.False(marta.CanCharacterBePromoted(roster, [.. costs, .. costs]));

        InventoryItem.ValidateCanBePromotedWithCharacters(marta, [copy], heroes);
        // The list must match the cost in number: one copy passes without an exception, while
        // naming it twice gives two entries and fails on the amount.
        var error = Assert.Throws<InvalidOperationException>(
            () => InventoryItem.ValidateCanBePromotedWithCharacters(marta, [copy, copy], heroes));
        Assert.StartsWith("Mismatch between the amount", error.Message);
    }

    [Fact]
    public void EquipmentMakesItsWearerStronger()
    {
        var apron = Create("Apron");
        var peel = Create("Peel");
        apron.LevelUpEquipment(content.GetGameData());

        marta.SetEquipmentAtSlot(EquipmentSlot.Torso, apron);
        marta.SetEquipmentAtSlot(EquipmentSlot.Hands, peel);

        Assert.Equal((161, 50, 100), ((int)marta.MaxHealth, (int)marta.MaxAttack, (int)marta.MaxHealthWithoutEquipment));
        // Torso was filled before Hands, yet the peel comes first, so the list does not follow the
        // order of equipping.
        Assert.Equal([peel, apron], marta.EquippedItems);
        Assert.Throws<InvalidOperationException>(() => marta.SetEquipmentAtSlot(EquipmentSlot.Legs, peel));
        Assert.Throws<InvalidOperationException>(() => marta.SetEquipmentAtSlot(EquipmentSlot.Head, Create("Veil")));
        Assert.Throws<ArgumentOutOfRangeException>(() => marta.GetEquipmentAtSlot(EquipmentSlot.None));

        marta.RemoveEquipmentAtSlot(EquipmentSlot.Torso);
        Assert.Equal((false, true), (apron.IsEquipped, peel.IsEquipped));
    }

    [Fact]
    public void OnlyMergeableItemsAndProgressEqualOthersOfTheirKind()
    {
        var gold = models.Create<InventoryItem>();
        gold.InitWithParams("Gold", content);
        var moreGold = Create("Gold");
        Assert.NotEqual(gold, moreGold);

        gold.TrySetMergeable(true);
        moreGold.TrySetMergeable(true);
        Assert.Equal(gold, moreGold);

        // A character refuses to become mergeable, so two Martas in the same state stay unequal,
        // whereas two Gold items become equal once both are mergeable.
        Assert.False(marta.TrySetMergeable(true));
        Assert.NotEqual(marta, Create("Marta"));
    }

    /// <summary>
    /// The largest fixed-point value stays at that maximum, where an unchecked overflow could turn
    /// it negative.
    /// </summary>
    [Fact]
    public void PowerNeverWrapsIntoWeakness() =>
        Assert.Equal(FixedPoint.MaxValue, InventoryItem.GetCharacterPower(FixedPoint.MaxValue, 1));
}
