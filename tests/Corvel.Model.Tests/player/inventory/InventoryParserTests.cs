/*
 * Pins down the text notation for item amounts, in which a type name is followed by braces holding
 * ids, amounts in parentheses and optional properties in square brackets. The tests parse such
 * texts, write them back in a normal form, and check the messages for malformed ones. Others check
 * that opening a loot drop can be repeated with the same outcome, and when two amounts may be
 * added together.
 */
namespace Corvel.Model.Tests.Player;

public sealed class InventoryParserTests
{
    /// <summary>
    /// The expected column is the normal form. Groups of one type are joined even when another
    /// stands between them, two heroes become two entries of one, and the later of two levels wins.
    /// Text after the last bracket is dropped, a numeric type is written by its name, and an amount
    /// of zero leaves nothing behind.
    /// </summary>
    [Theory]
    [InlineData("Currency{Gold(-120)}; Shard{ Hero1_Shard(30) };Currency{Gem(5)};", "Currency{Gold(-120),Gem(5)};Shard{Hero1_Shard(30)}")]
    [InlineData("Character{Hero1(2)[rarity:Great][level:10]}", "Character{Hero1(1)[rarity:Great][level:10],Hero1(1)[rarity:Great][level:10]}")]
    [InlineData("Character{Hero1(1)[level:10][level:12]}", "Character{Hero1(1)[level:12]}")]
    [InlineData("Currency{Gold(5)[level:3]x}", "Currency{Gold(5)[level:3]}")]
    [InlineData("1{Gold(5)}", "Currency{Gold(5)}")]
    [InlineData("Character{Hero1(0)}", "")]
    [InlineData(" ", "")]
    public void WhatIsWrittenReadsBack(string text, string expected)
    {
        var items = InventoryParser.ParseToItemDefinitions(text, allowProperties: true);
        var written = InventoryParser.CreateStringFromItemAmountDefinitions(items, includeProperties: true);

        Assert.Equal(expected, written);
        // The normal form must be stable: parsing what was written and writing it again gives the
        // same text.
        Assert.Equal(
            written,
            InventoryParser.CreateStringFromItemAmountDefinitions(
                InventoryParser.ParseToItemDefinitions(written, allowProperties: true), includeProperties: true));
    }

    /// <summary>
    /// Messages are compared by their beginning. A trailing comma leaves an empty item, hence the
    /// message that ends after the colon. None is a known type that is refused later than 99, which
    /// is no type at all. Enum.Parse by itself would accept both +1 and 99, so the parser is
    /// stricter than that.
    /// </summary>
    [Theory]
    [InlineData("Currency{Gold5}", "Error in format. Could not parse item: Gold5")]
    [InlineData("Currency{Go-ld(1)}", "Error in format. Could not parse item: Go-ld(1)")]
    [InlineData("Currency{Gold(5),}", "Error in format. Could not parse item: ")]
    [InlineData("Currency{}", "Error in format. Could not parse string: Currency{")]
    [InlineData("Currency{Gold(5)}{Pearl(1)}", "Error in format. Could not parse string: Currency{Gold(5){Pearl(1)")]
    [InlineData("None{Gold(5)}", "Error, ItemType: None not supported!")]
    [InlineData("Coin{Gold(5)}", "Could not parse Coin into type Corvel.Model.ItemType")]
    [InlineData("1,2{Gold(5)}", "Could not parse 1,2 into type Corvel.Model.ItemType")]
    [InlineData("+1{Gold(5)}", "Could not parse +1 into type Corvel.Model.ItemType")]
    [InlineData("99{Gold(5)}", "Could not parse 99 into type Corvel.Model.ItemType")]
    [InlineData("Currency{Gold(99999999999999999999)}", "Could not parse 99999999999999999999 into type System.Int64")]
    [InlineData("Character{Hero1(1)[level:10]}", "Argument is expected to be true.")]
    [InlineData("Currency{Gold(5)[color:red]}", "Expected collection to be empty but found 1 elements.")]
    public void WrongTextsTellWhatIsWrong(string text, string message)
    {
        // Properties are switched off here, so the hero with level:10, readable in the test above,
        // fails.
        var error = Assert.Throws<ArgumentException>(() => InventoryParser.ParseToItemDefinitions(text, allowProperties: false));

        Assert.StartsWith(message, error.Message);
        Assert.False(InventoryParser.TryParseToItemDefinitions(text, out _, allowProperties: false));
    }

    [Fact]
    public void AWrongBracketIsPointedAt()
    {
        var error = Assert.Throws<ArgumentException>(() => InventoryParser.ParseToItemDefinitions("Currency{Gold(1]}", false));

        Assert.Contains("A '[' char is missing somewhere.", error.Message);
        // The caret stands under the offending bracket: in Currency{Gold(1]} the ] has index 15,
        // so 15 spaces precede it.
        Assert.EndsWith("\n" + new string(' ', 15) + "^", error.Message);
    }

    [Fact]
    public void APreviewOfALootDropShowsWhatTheClaimGives()
    {
        var content = new FakeContent();
        var opener = new Gacha.LootDropOpener(null!, new RandomModel(7), autoSaveMissedPulls: true, availabilityResolver: null);

        // Both calls share one opener and its seeded random model. They agree only if opening the
        // drop here does not advance the state that the next call reads.
        var preview = InventoryParser.CreateLocalOnlyItemAmountListFromString("LootDrop{Basket(8)};Currency{Gem(1)}", content, opener);
        var claim = InventoryParser.CreateLocalOnlyItemAmountListFromString("LootDrop{Basket(8)};Currency{Gem(1)}", content, opener);

        Assert.Equal(preview, claim);
        // Eight drops from the basket and one Gem make nine. The Gem comes first although the text
        // names it last.
        Assert.Equal(9, preview.Count);
        Assert.Equal("Gem", preview[0].DefinitionId);
        Assert.Contains(preview, item => item.ItemType == ItemType.Equipment);
    }

    [Fact]
    public void OnlyPlainAmountsOfOneItemAddUp()
    {
        var gold = new ItemAmountDefinition("Gold", ItemType.Currency, 5, 0, ItemAmountDefinition.UnspecifiedLevel);

        // 5 + (-2) = 3 keeps the sign, while the variant below adds the absolute value: 5 + 2 = 7.
        // A different id and a specified level are refused with different exception types.
        Assert.Equal(3, gold.WithAddedAmountsFrom(gold with { ItemAmount = -2 }).ItemAmount);
        Assert.Equal(7, gold.WithAddedAbsAmountsFrom(gold with { ItemAmount = -2 }).ItemAmount);
        Assert.Throws<InvalidOperationException>(() => gold.WithAddedAmountsFrom(gold with { DefinitionId = "Gem" }));
        Assert.Throws<NotSupportedException>(() => gold.WithAddedAmountsFrom(gold with { Level = 3 }));
    }
}
