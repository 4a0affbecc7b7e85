/*
 * Runs purchases against a small shop and checks the money, the goods, the purchase counts, the
 * time limits and the daily reset. Buying and Taking just build a command for a priced or a free
 * product; the test decides how to run it and may set a callback first. The outcome is read from
 * the inventory, the shop's product states or a whole save. Rules on a product, its section or a
 * parent section can take it off sale, while an offer needs a product state with time left.
 */
namespace Corvel.Model.Tests.Meta;

using Corvel.Model.Ged;
using Corvel.Model.Shop;
using Corvel.Tests;
using Newtonsoft.Json;

/// <summary>Days begin at six; the first session is on a Tuesday evening. The player has 100 gold.</summary>
public sealed class MarketTests
{
    const long Minute = 60_000, Day = 24 * 60 * Minute;

    /// <summary>06:00 on the next day.</summary>
    const long Reset = 1_700_028_000_000;

    PlayerSession session = new(content: CreateContent());

    [Fact]
    public void APurchaseIsPaidDeliveredCountedAndHeardOf()
    {
        session.Send(Buying("Rolls"));
        Assert.Equal((90, 2, 1), (Amount("Gold"), Amount("Gem"), session.Player.Shop.GetShopProductState("Rolls")!.PurchaseCount));
        // Customer counts this purchase because its three tags name the section, the parent
        // section and the product of Rolls.
        Assert.Equal(1, session.Player.TaskListModel.TaskModels.Single(task => task.DefinitionId == "Customer").GetProgress(session.Inventory.AsBlackboard()));

        // Taste has no price, so it goes through the free command: 90 + 5 gold.
        session.Send(Taking("Taste"));
        Assert.Equal((95, 2), (Amount("Gold"), Amount("Gem")));
    }

    /// <summary>Whoever is refused has lost nothing: no money, no goods, and no luck with the next basket either.</summary>
    [Theory]
    [InlineData(true, "Rolls", "not sold in this way")]
    [InlineData(true, "ForMoney", "not sold in this way")]
    [InlineData(false, "Taste", "not sold in this way")]
    [InlineData(false, "ForMoney", "not sold in this way")]
    [InlineData(true, "Nothing", "Trying to claim a free shop product Nothing with invalid id")]
    [InlineData(false, "Nothing", "Trying to claim shop product Nothing with invalid id")]
    [InlineData(false, "Cake", "not on sale")]
    [InlineData(false, "InTheCellar", "not on sale")]
    [InlineData(false, "Bargain", "not on sale")]
    [InlineData(false, "DearBasket", "Player could not afford to buy the shop product DearBasket using ingame currency")]
    [InlineData(false, "SoldOut", "Trying to purchase shop product SoldOut over purchase limit")]
    public void ARefusedPurchaseChangesNothing(bool isFree, string product, string refusal)
    {
        // Uses up the single unit SoldOut allows, and leaves 90 gold and 2 gems. DearBasket can
        // then pay its 1 gold but not its 50 gems, which shows that no part of a price is taken.
        session.Run(Buying("SoldOut"));
        var before = session.Save();
        var error = Assert.ThrowsAny<Exception>(() => session.Run(isFree ? Taking(product) : Buying(product))).GetBaseException();
        Assert.Contains(refusal, error.Message);
        // Comparing whole saves also covers what no single assertion names, such as the state
        // behind the next loot draw.
        Assert.Equal(before, session.Save());
    }

    [Fact]
    public void TheBuyerHearsWhatWasInTheBasketAndFindsItInTheInventory()
    {
        var goods = new List<ItemAmountDefinition>();
        var owned = session.Inventory.Entries.Sum(item => item.Amount);
        var purchase = Buying("Basket");
        // The callback must be set before the command runs. It receives the three drawn items, not
        // the LootDrop entry they came from.
        purchase.OnDelivered = goods.AddRange;
        session.Run(purchase);
        Assert.Equal(3, goods.Count);
        Assert.DoesNotContain(goods, item => item.ItemType == ItemType.LootDrop);
        // Amounts of currency and equipment are added together: 1 gold goes out for the price and
        // 3 drawn items come in.
        Assert.Equal(owned - 1 + 3, session.Inventory.Entries.Sum(item => item.Amount));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(10 * Minute - 1, true)]
    [InlineData(10 * Minute, false)]
    public void AnOfferCanBeTakenWhileItsTimeRuns(long later, bool isThere)
    {
        // The added state starts the ten minutes and puts Bargain on sale although its rule is
        // false. At 10 * Minute - 1 it can still be bought, at 10 * Minute no longer.
        session.Run(new Orlend.Sdk.Purchasing.AddShopProductStateCommand(session.Player.Shop, "Bargain"));
        session.Services.Time += later;
        var refusal = Record.Exception(() => session.Run(Buying("Bargain")));
        Assert.Equal(isThere, refusal is null);
    }

    [Theory]
    [InlineData(Reset - 1, false)]
    [InlineData(Reset, true)]
    [InlineData(Reset + 3 * Day, true)]
    public void ADaySellsItsGoodsAnew(long time, bool isDue)
    {
        session.Run(Buying("Rolls"));
        session.Run(Buying("SoldOut"));
        // Empties the list of unvisited products, so that whatever is in it afterwards was put
        // there by the reset.
        session.Run(new UpdateVisitedShopProductsCommand(session.Player.Shop, ["Rolls", "SoldOut", "Cake"]));
        session.Services.Time = time;
        var refusal = Record.Exception(() => session.Send(new ResetRecurringShopProductsCommand(session.Player.Seed, session.Player.Shop, ProductRecurringType.Daily)));
        Assert.Equal(isDue, refusal is null);
        var shop = session.Player.Shop;
        // When due, the daily Rolls goes back to 0 while the weekly SoldOut stays at 1, as the
        // command asks for Daily. At Reset - 1 it is refused and both keep their count.
        Assert.Equal(isDue ? (0, 1) : (1, 1), (shop.GetShopProductState("Rolls")!.PurchaseCount, shop.GetShopProductState("SoldOut")!.PurchaseCount));
        Assert.Equal(isDue ? ["Rolls"] : [], shop.NonVisitedShopProducts);
    }

    [Fact]
    public void OnlyWhatIsSoldTodayCanBeLookedAt()
    {
        session.Run(Buying("Rolls"));
        // One unknown id makes the whole call fail, so Rolls stays unvisited even though it comes
        // first in the list. The reload shows that this is saved.
        Assert.ThrowsAny<Exception>(() => session.Run(new UpdateVisitedShopProductsCommand(session.Player.Shop, ["Rolls", "Nothing"])));
        session = new(session.Save(), CreateContent());
        Assert.Equal(["Rolls"], session.Player.Shop.NonVisitedShopProducts);
    }

    static FakeContent CreateContent()
    {
        // Prices are written as negative amounts. Cellar has no rule of its own but sits under
        // Closed, whose rule is false, so InTheCellar is barred through the parent, whereas Cake
        // is barred by its own rule.
        var shop = JsonConvert.DeserializeObject<ShopDataContainer>("""
            {
              "ShopRuleDefinition": [{ "Id": "Never", "Rule": "false" }],
              "ShopSectionDefinition": [
                { "Id": "Market" }, { "Id": "Bakery", "ParentId": "Market" }, { "Id": "Closed", "RuleId": "Never" }, { "Id": "Cellar", "ParentId": "Closed" },
                { "Id": "SituationalOffer" }],
              "ShopProductDefinition": [
                { "Id": "Rolls", "ShopSectionId": "Bakery", "Content": "Currency{Gem(2)}", "GameCurrencyPrice": "Currency{Gold(-10)}", "PurchaseLimit": 2, "RecurringType": "Daily" },
                { "Id": "Taste", "ShopSectionId": "Bakery", "Content": "Currency{Gold(5)}", "PurchaseLimit": 1, "RecurringType": "Daily" },
                { "Id": "ForMoney", "ShopSectionId": "Bakery", "Content": "Currency{Gold(5)}", "StoreProductId": "gold_small" },
                { "Id": "Cake", "ShopSectionId": "Bakery", "Content": "Currency{Gem(2)}", "GameCurrencyPrice": "Currency{Gold(-10)}", "RuleId": "Never" },
                { "Id": "InTheCellar", "ShopSectionId": "Cellar", "Content": "Currency{Gem(2)}", "GameCurrencyPrice": "Currency{Gold(-10)}" },
                { "Id": "SoldOut", "ShopSectionId": "Bakery", "Content": "Currency{Gem(2)}", "GameCurrencyPrice": "Currency{Gold(-10)}", "PurchaseLimit": 1, "RecurringType": "Weekly" },
                { "Id": "Basket", "ShopSectionId": "Bakery", "Content": "LootDrop{Basket(3)}", "GameCurrencyPrice": "Currency{Gold(-1)}" },
                { "Id": "DearBasket", "ShopSectionId": "Bakery", "Content": "LootDrop{Basket(3)}", "GameCurrencyPrice": "Currency{Gold(-1),Gem(-50)}" },
                { "Id": "Bargain", "ShopSectionId": "SituationalOffer", "Content": "Currency{Gem(2)}", "GameCurrencyPrice": "Currency{Gold(-10)}", "PurchaseLimit": 1, "DurationInMinutes": 10, "RuleId": "Never" }]
            }
            """)!;
        shop.Initialize();
        return new FakeContent().With("JsonShopData", shop).WithGameData("""
            "CyclicTaskDefinition": [{ "Id": "Customer", "TaskType": "Daily", "RuleEvent": "StorePurchase", "RuleTags": "StoreSection_Bakery,StoreSectionParent_Market,ShopProduct_Rolls", "RequiredProgress": 5, "Reward": "Currency{Gold(5)}" }],
            "LootDropDefinition": [{ "Id": "Basket", "ItemType": "Currency 50, Equipment 50", "PityId": "Luck" }],
            "LootDropPityDefinition": [{ "Id": "Luck", "DesiredElement": "Equipment", "SigmaBaseRate": 0.1, "KFactor": 0.5, "SigmaOffset": 20 }]
            """);
    }

    ConsumeFreeShopProductCommand Taking(string product) => new(session.Player, product, session.Player.EventRuleBrokerModel);

    ConsumeGameModeStoreShopProductCommand Buying(string product) => new(session.Player, session.Inventory, product, session.Player.EventRuleBrokerModel);

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);
}
