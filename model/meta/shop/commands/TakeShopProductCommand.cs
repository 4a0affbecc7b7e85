/*
 * Carries the common course of taking one product. Execute finds it among today's products, checks
 * the way of sale, the sale itself and the stock, and then lets the subclass's Exchange hand over
 * the goods. After that it counts the purchase, tells OnDelivered and enters a StorePurchase
 * event. Subclasses supply the message for an unknown id, the test of the way of sale and the
 * exchange.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>The player takes something from the market. Everything is asked before anything changes.</summary>
public abstract class TakeShopProductCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] string _productId = "";
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker;

    protected TakeShopProductCommand() { }

    protected TakeShopProductCommand(PlayerModel player, string productId, IEventRuleBrokerModel eventBroker)
    {
        productId.ThrowIfNullOrEmpty(nameof(productId));
        _player = player.ToRef();
        _productId = productId;
        _eventRuleBroker = eventBroker.ToRef();
    }

    /// <summary>Hears what the player got, with everything unpacked.</summary>
    [JsonIgnore]
    public Action<IReadOnlyList<ItemAmountDefinition>>? OnDelivered { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var (player, events, shopData) = (_player.GetRequired(), _eventRuleBroker.GetRequired(), context.GetShopData());
        // An id that isn't offered today gives null and so the message of the subclass; two
        // products with the same id make SingleOrDefault itself throw.
        var product = shopData.GetTodaysProducts(context.GetConfigProvider(), context.Time).SingleOrDefault(product => product.Id == _productId)
            ?? throw new InvalidOperationException(DescribeUnknown(_productId));
        var section = shopData.GetShopSectionDefinitionWithId(product.ShopSectionId!);
        if (!IsSoldThisWay(product))
            throw new InvalidOperationException($"The shop product {product.Id} is not sold in this way");
        if (!product.IsOnSale(player.Shop, shopData, player.AvailabilityResolver, context.Time))
            throw new InvalidOperationException($"The shop product {product.Id} is not on sale");
        player.Shop.ThrowIfSoldOut(product);

        // The player's state changes from here on, so a new check belongs above this line.
        var delivered = Exchange(product, player, context);
        // Counted after Exchange, so a purchase that throws there isn't counted.
        player.Shop.IncreasePurchaseCount(product);
        // The callback isn't serialized: a command rebuilt from JSON tells nobody unless it is set
        // again.
        OnDelivered?.Invoke(delivered);
        events.EnterGameEventEntries([new GameEventEntry(GameEvent.StorePurchase, 1,
        [
            TagParser.FormatStoreSectionTag(section.Id),
            TagParser.FormatShopProductTag(product.Id),
            TagParser.FormatStoreSectionParentTag(section.ParentId ?? ""),
        ])]);
    }

    protected abstract string DescribeUnknown(string productId);

    protected abstract bool IsSoldThisWay(ShopProductDefinition product);

    /// <summary>Takes the price, if there is one, and hands the goods over; or fails and changes nothing.</summary>
    protected abstract IReadOnlyList<ItemAmountDefinition> Exchange(ShopProductDefinition product, PlayerModel player, ModelCommandContext context);
}
