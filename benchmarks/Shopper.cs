namespace Corvel.Benchmarks;

using Corvel.Model.Gacha;
using Corvel.Model.Ged.Shop;
using Corvel.Model.Shop;

/// <summary>Walks over the market with a player's purse, and sits down at the table for whatever is left in it.</summary>
/// <param name="run">Sends a command, and counts what the game refuses.</param>
sealed class Shopper(PlayerSession session, Action<ModelCommand> run)
{
    static readonly ProductRecurringType[] s_cycles = [ProductRecurringType.Daily, ProductRecurringType.Weekly, ProductRecurringType.Monthly];

    PlayerModel Player => session.Player;

    PlayerInventory Inventory => session.Inventory;

    IContentManager Content => session.Content;

    long Time => session.Services.Time;

    /// <summary>Fills every stall whose time has come, as the game does at its start.</summary>
    /// <returns>Which those were.</returns>
    public IReadOnlyList<ProductRecurringType> Refill()
    {
        ProductRecurringType[] due = [.. s_cycles.Where(cycle => Player.Shop.GetResetCycleTimeStamp(cycle) < Time)];
        foreach (var cycle in due) run(new ResetRecurringShopProductsCommand(Player.Seed, Player.Shop, cycle));
        return due;
    }

    public IEnumerable<ShopProductDefinition> OnSale => Content.GetShopData().GetTodaysProducts(Content.GetConfigProvider(), Time)
        .Where(product => string.IsNullOrEmpty(product.StoreProductId) && IsLeft(product) && product.IsOnSale(Player.Shop, Content.GetShopData(), Player.AvailabilityResolver, Time));

    /// <summary>What would be in it today: loot drops are drawn as the purchase draws them.</summary>
    public IReadOnlyList<ItemAmountDefinition> Unpack(ShopProductDefinition product) => InventoryParser.CreateLocalOnlyItemAmountListFromString(
        product.Content!, Content,
        new LootDropOpener(Player.GachaModel, Player.Seed.GenerateRandom(product.RecurringType.ToSeedCategoryType(), product.Id), autoSaveMissedPulls: false, Player.AvailabilityResolver));

    public void BuyAll(ShopProductDefinition product)
    {
        while (IsLeft(product) && CanPay(product.GameCurrencyPrice))
            run(new ConsumeGameModeStoreShopProductCommand(Player, Inventory, product.Id, Player.EventRuleBrokerModel));
    }

    /// <summary>Pays with tokens as long as there are any, as the game does. Diamonds are saved for ten at a time, which cost fewer.</summary>
    /// <returns>How many came.</returns>
    public int Summon()
    {
        var gacha = Content.GetGameData().GachaDefinitions.First(gacha => gacha.Tags.Contains("GachaView"));
        var summoned = 0;
        for (; CanPay(gacha.TenCostA) || CanPay(gacha.TenCostB); summoned += 10) run(new GachaTenPullCommand(
            Inventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, gacha.Id, useCostA: CanPay(gacha.TenCostA)));
        for (; CanPay(gacha.CostA); summoned++) run(new GachaOnePullCommand(
            Inventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, gacha.Id, useCostA: true));
        return summoned;
    }

    bool CanPay(string? price) => InventoryParser.ParseAndValidateTransactionFromString(price!, Content, Inventory);

    bool IsLeft(ShopProductDefinition product) => !product.HasPurchaseLimit || !(Player.Shop.GetShopProductState(product.Id)?.PurchaseCount >= product.PurchaseLimit);
}
