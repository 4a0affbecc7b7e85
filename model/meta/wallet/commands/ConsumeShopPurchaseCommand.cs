/*
 * Gives the content of a shop product once the base command has found the purchase pending and
 * validated it. GiveProduct does its checks and builds the goods first, then fills the inventory,
 * raises the purchase count and updates the spending counters.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;


/// <summary>Hands over the product of the game's shop that the player has paid for with real money.</summary>
public sealed class ConsumeShopPurchaseCommand : ConsumePurchaseCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;

    public ConsumeShopPurchaseCommand() { }

    public ConsumeShopPurchaseCommand(Guid transactionId, Guid productId, PlayerModel player) : base(transactionId, productId) =>
        _player = player.ToRef();

    protected override void GiveProduct(ModelCommandContext context, Purchase purchase)
    {
        var player = _player.GetRequired();
        // Single throws unless exactly one of today's products has this id, so a product that has
        // left the shop fails here with nothing given.
        var product = context.GetShopData().GetTodaysProducts(context.GetConfigProvider(), context.Time).Single(product => product.Id == purchase.Product.ContentEntityId);
        // Ties the shop product to the store product that was paid for, so a payment for one
        // cannot fetch the content of another.
        if (product.StoreProductId != purchase.Product.StoreProductId)
            throw new InvalidOperationException($"Trying to purchase shop product {product.Id} with invalid store product {purchase.Product.StoreProductId}");
        player.Shop.ThrowIfSoldOut(product);

        var goods = InventoryParser.CreateInventoryFromString(product.Content!, context.ContentManager, context.ModelService, null);
        // Marks the full amount of each item as paid before the goods reach the inventory.
        foreach (var item in goods.Entries)
            item.SetAmountPaid(item.Amount);
        player.MainInventory.Receive(goods);
        player.Shop.IncreasePurchaseCount(product);
        context.BroxContext.LoggingService.Debug(() => $"ConsumeShopPurchaseCommand.GiveProduct {TransactionId} {product.Id}");
        // Counters hold whole numbers: 4.99 counts as 5, while an exact half goes to the even
        // neighbour, so 2.5 counts as 2.
        Remember((long)System.Math.Round(purchase.Product.UsdPrice, MidpointRounding.ToEven), player.MainInventory.AsBlackboard());
    }

    /// <summary>Rules may ask how much somebody has spent.</summary>
    static void Remember(long price, IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        // With a total of 10 and a highest price of 5, a purchase of 3 leaves 13 as total, 3 as
        // last and 5 as highest.
        Set(PlayerModel.TotalSpend, blackboard.GetCounter(ItemType.PurchaseHistory, PlayerModel.TotalSpend) + price);
        Set(PlayerModel.LastPurchasePrice, price);
        Set(PlayerModel.HighestPurchasePrice, System.Math.Max(price, blackboard.GetCounter(ItemType.PurchaseHistory, PlayerModel.HighestPurchasePrice)));

        void Set(string key, long value) => blackboard.SetCounter(ItemType.PurchaseHistory, key, value);
    }
}
