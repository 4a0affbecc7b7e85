/*
 * Sells a product for game currency out of one inventory, which pays the price and receives the
 * goods. Execute in the base class checks the product and then calls Exchange, which tests the
 * price, unpacks the content with a seeded random, adds the goods and commits the price last.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>The player buys something with what the game itself pays.</summary>
public sealed class ConsumeGameModeStoreShopProductCommand : TakeShopProductCommand
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory;

    public ConsumeGameModeStoreShopProductCommand() { }

    /// <param name="inventory">Pays, and takes the goods.</param>
    public ConsumeGameModeStoreShopProductCommand(
        PlayerModel player, InventoryItemCollection inventory, string productId, IEventRuleBrokerModel eventBroker)
        : base(player, productId, eventBroker) => _inventory = inventory.ToRef();

    protected override string DescribeUnknown(string productId) => $"Trying to claim shop product {productId} with invalid id";

    protected override bool IsSoldThisWay(ShopProductDefinition product) => product.HasGameCurrencyPrice;

    protected override IReadOnlyList<ItemAmountDefinition> Exchange(ShopProductDefinition product, PlayerModel player, ModelCommandContext context)
    {
        var inventory = _inventory.GetRequired();
        var price = InventoryParser.CreateLocalOnlyInventoryFromString(product.GameCurrencyPrice!, context.ContentManager, null).CreateTransaction();
        // The price is only tested here and is taken by CommitTransaction below, so a player who
        // can't pay is refused before anything is drawn or handed over.
        if (!inventory.ValidateTransaction(price))
            throw new InvalidOperationException($"Player could not afford to buy the shop product {product.Id} using ingame currency");

        // Whoever is refused has missed nothing: only now are trunks opened.
        var opener = new LootDropOpener(
            player.GachaModel, player.Seed.GenerateRandom(product.RecurringType.ToSeedCategoryType(), product.Id), autoSaveMissedPulls: true, player.AvailabilityResolver);
        // The draws depend on the player's seed, the category of the recurring type and the
        // product id. ResetRecurringShopProductsCommand increments that category's seed at each
        // reset.
        var goods = InventoryParser.CreateLocalOnlyItemAmountListFromString(product.Content!, context.ContentManager, opener);
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(goods, context.ContentManager, context.ModelService));
        inventory.CommitTransaction(price);
        return goods;
    }
}
