/*
 * Covers the products without a price. The base class runs the checks and then calls Exchange,
 * which parses the product's content, puts the items in the player's main inventory and returns
 * the parsed list for OnDelivered.
 */
namespace Corvel.Model.Shop;

/// <summary>The player takes something that costs nothing.</summary>
public sealed class ConsumeFreeShopProductCommand : TakeShopProductCommand
{
    public ConsumeFreeShopProductCommand() { }

    public ConsumeFreeShopProductCommand(PlayerModel player, string productId, IEventRuleBrokerModel eventBroker)
        : base(player, productId, eventBroker) { }

    protected override string DescribeUnknown(string productId) => $"Trying to claim a free shop product {productId} with invalid id";

    /// <summary>
    /// A product that isn't free is refused by this test before Exchange, which takes no payment.
    /// </summary>
    protected override bool IsSoldThisWay(ShopProductDefinition product) => product.IsFree;

    protected override IReadOnlyList<ItemAmountDefinition> Exchange(ShopProductDefinition product, PlayerModel player, ModelCommandContext context)
    {
        var goods = InventoryParser.ParseToItemDefinitions(product.Content!, allowProperties: true);
        player.MainInventory.Receive(InventoryParser.CreateInventoryFromDefinitions(goods, context.ContentManager, context.ModelService));
        return goods;
    }
}
