/*
 * Checks ShopChangeViewModel against the main inventory of a new player made from shipped content.
 * Item strings are parsed first, as the view model takes definitions, and the before and after
 * amounts are then compared.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>What the cards say that a purchase does to a purse, and to the heroes at home.</summary>
public sealed class ShopChangeTests
{
    readonly PlayerInventory inventory = new PlayerSession(content: ShippedContent.Load()).Player.MainInventory;

    [Fact]
    public void ANeighbourWhoComesTwiceIsCountedOnce()
    {
        var goods = InventoryParser.ParseToItemDefinitions("Character{Hero_OskBarrow(1),Hero_MartaKiln(1)};Character{Hero_OskBarrow(1)}", allowProperties: true);
        // Osk stands in two groups with 1 each, so one entry goes from 0 to 2, placed where he was
        // first named.
        Assert.Equal([("Hero_OskBarrow", 0, 2), ("Hero_MartaKiln", 0, 1)], ShopChangeViewModel.Gain(goods, inventory).Select(change => (change.DefinitionId, change.Before!.Value, change.After)));
    }

    [Theory]
    [InlineData(200, "Shop.Confirm.Pay", 300L, 100)]
    [InlineData(301, "Shop.Confirm.Missing", null, 1)]
    public void APriceLeavesSomethingOrTellsWhatIsMissing(int price, string label, long? before, int after)
    {
        // With 300 in the purse, 200 leaves 100; 301 lacks 1, and Before is then null.
        inventory.AsBlackboard().SetCounter(ItemType.Currency, "Coins", 300);
        var change = ShopChangeViewModel.Pay(InventoryParser.ParseToItemDefinitions($"Currency{{Coins(-{price})}}", allowProperties: false).Single(), inventory);
        Assert.Equal((label, before, (long)after), (change.LabelKey, change.Before, change.After));
    }
}
