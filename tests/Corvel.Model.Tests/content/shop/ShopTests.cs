/*
 * Checks how shop content turns into products, rotation offers and battle passes. The Shop helper
 * wraps the given members in braces, reads them as a container and initialises it, which the
 * queries rely on. Tests then ask for the products or passes at a chosen moment, or expect the
 * helper itself to throw on faulty content. Times in the content are Unix milliseconds.
 */
namespace Corvel.Model.Tests.Content;

public sealed class ShopTests
{
    const long Day = 86400000;
    /// <summary>
    /// A whole number of days, so the rotation starts exactly at a day boundary.
    /// </summary>
    const long Start = 100 * Day;

    [Fact]
    public void TheShopListsItsProductsAndThoseOfTheDay()
    {
        var shop = Shop($$"""
            'ShopProductDefinition': [{'Id': 'Flour', 'Content': 'Currency{Flour(1)}', 'GameCurrencyPrice': 'Currency{Coins(-5)}'}],
            'ShopRotationDefinition': [
                {'Id': 'Fair', 'StartDate': {{Start}}, 'EndDate': {{Start + 9 * Day}}, 'UseSpecialDiscountPrice': true,
                 'Content': 'Currency{A(1)};Currency{B(1)};Currency{C(1)}', 'GameCurrencyDiscountPrice': 'Currency{Coins(-9)}',
                 'GameCurrencySpecialDiscountPrice': 'Currency{Coins(-3)}', 'GameCurrencyNormalPriceOutsideOfRotation': 'Currency{Coins(-20)}'},
                {'Id': 'Endless', 'StartDate': {{Start}}, 'Content': 'Currency{D(1)}'}]
            """);

        // Four days after the start, the special price falls on the second of the three offers,
        // which agrees with 4 mod 3 = 1. The Endless rotation has no end date and contributes
        // nothing.
        var products = shop.GetAllShopProductDefinitions((Start + 4 * Day).FromUnixTimeMilliseconds());

        // A rotation offer gets its id from the rotation id, its content text and its index, so
        // changing the content or its order changes the ids.
        Assert.Equal(
            ["Flour", "Fair_Currency{A(1)}_0", "Fair_Currency{B(1)}_1", "Fair_Currency{C(1)}_2"],
            products.Select(product => product.Id));
        // Prices are negative amounts. Flour keeps its own -5, the ordinary rotation offers cost
        // -9 and the offer of the day -3.
        Assert.Equal([-5, -9, -3, -9], products.Select(product => product.FirstItemFromPrice!.ItemAmount));
        Assert.Equal([false, false, true, false], products.Select(product => product.IsOnRotationSale));
        Assert.Equal(-20, products[1].FirstItemFromPriceOutsideOfShopRotation!.ItemAmount);
    }

    /// <summary>
    /// The end date is inclusive: the offer is still there at EndDate and gone one millisecond
    /// later. This differs from a battle pass, which is over at its EndDate.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void ARotationEndsWithItsLastMillisecond(long afterTheEnd, int count)
    {
        var shop = Shop($$"""
            'ShopRotationDefinition': [{'Id': 'Fair', 'StartDate': 1, 'EndDate': {{Start}}, 'Content': 'Currency{A(1)}',
                'GameCurrencyDiscountPrice': '', 'GameCurrencyNormalPriceOutsideOfRotation': ''}]
            """);
        Assert.Equal(count, shop.GetAllShopProductDefinitions((Start + afterTheEnd).FromUnixTimeMilliseconds()).Count);
    }

    [Fact]
    public void AProductTakesItsRuleFromTheRuleThatItNames()
    {
        var shop = Shop("""
            'ShopProductDefinition': [{'Id': 'Flour', 'RuleId': 'Bakers'}],
            'ShopRuleDefinition': [{'Id': 'Bakers', 'Rule': 'Player.IsBaker'}]
            """);
        // The product holds the text of the rule, not the id under which it was found.
        Assert.Equal("Player.IsBaker", shop.ShopProducts[0].AvailabilityRule);
    }

    /// <summary>
    /// The whole message is compared, not a part of it, so an outer exception wrapped around the
    /// fault would break these rows.
    /// </summary>
    [Theory]
    [InlineData("'RuleId': 'Bakers'", "Couldn't find a ShopRuleDefinition with id Bakers")]
    [InlineData("'StoreProductId': 's', 'GameCurrencyPrice': 'Currency{Coins(-5)}'",
        "Corvel.Model.Ged.Shop.ShopProductDefinition cannot be defined with both StoreProductId and GameCurrencyPrice")]
    [InlineData("'Content': 'Currency{Flour}'", "Error in format. Could not parse item: Flour")]
    public void AFaultyProductFailsTheShop(string members, string message) => Assert.Equal(
        message, Assert.ThrowsAny<Exception>(() => Shop($"'ShopProductDefinition': [{{'Id': 'Flour', {members}}}]")).Message);

    [Fact]
    public void BattlePassesHaveTheirMilestonesInOrderOrNone()
    {
        // The milestones are listed out of order on purpose, and Empty has none. The rule of
        // Closed is false, which keeps that pass out of the result.
        var shop = Shop("""
            'BattlepassDefinition': [{'Id': 'Spring', 'EndDate': 5000}, {'Id': 'Empty'}, {'Id': 'Closed', 'AvailabilityRule': 'false'}],
            'BattlepassMilestoneDefinition': [
                {'Id': 'M3', 'BattlepassDefinitionId': 'Spring', 'RequiredCurrencyAmount': 300},
                {'Id': 'M1', 'BattlepassDefinitionId': 'Spring', 'RequiredCurrencyAmount': 100, 'FreeReward': 'Currency{Coins(5)}'},
                {'Id': 'M2', 'BattlepassDefinitionId': 'Spring', 'RequiredCurrencyAmount': 200}]
            """);

        // 4999 is the last millisecond at which Spring is open. Empty has no end date and is still
        // offered, unlike a rotation without one.
        var passes = shop.GetAllAvailableBattlepasses(new FakeAvailability(), 4999).ToList();

        Assert.Equal(["Spring", "Empty"], passes.Select(pass => pass.Id));
        Assert.Equal(["M1", "M2", "M3"], passes[0].Milestones.Select(milestone => milestone.Id));
        Assert.Empty(passes[1].Milestones);
        Assert.Equal("M1.Reward.Free", passes[0].Milestones[0].FreeReward.CollectionId);
        // A milestone without a premium reward has an empty collection there, not null, so callers
        // can ask it directly.
        Assert.True(passes[0].Milestones[0].PremiumReward.IsEmpty);
    }

    static ShopDataContainer Shop(string members)
    {
        // The outer pairs of braces are escapes for one literal brace each; the inner pair inserts
        // the members.
        var shop = ContentReader.Read<ShopDataContainer>($"{{{members}}}");
        shop.Initialize();
        return shop;
    }
}
