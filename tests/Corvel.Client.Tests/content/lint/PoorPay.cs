namespace Corvel.Client.Tests.Content;

using Corvel.Model.Ged.Shop;

/// <summary>Is what diamonds buy worth them, and an errand an hour of the wireless? Both pay by the hamper, which grows with the wireless.</summary>
sealed class PoorPay : IContentCheck
{
    const double FewestCoinsForADiamond = 35;

    /// <summary>In coins, as the market sells them.</summary>
    static readonly Dictionary<string, double> s_worth = new() { ["Coins"] = 1, ["Xp"] = 4, ["Dust"] = 60 };

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var wireless = content.Game.GetGameData().ResourceGeneratorDefinitions.OrderBy(level => level.Level).ToList();
        foreach (var record in content[nameof(ShopProductDefinition)])
        {
            var product = (ShopProductDefinition)record.Read;
            if (product.FirstItemFromPrice is not { DefinitionId: "Diamonds" } price) continue;
            var worth = wireless.Min(level => InventoryParser.ParseToItemDefinitions(product.Content!, allowProperties: true).Sum(item => GetLeastWorth(item, level, content.Game)));
            if (worth / Math.Abs(price.ItemAmount) is < FewestCoinsForADiamond and var rate)
                yield return record.Mistake($"it may give no more than {rate:0} coins for each diamond", $"Give {FewestCoinsForADiamond} or more, at every level of the wireless");
        }
        foreach (var record in content[nameof(BulletinBoardRewardDefinition)])
        {
            foreach (var pay in InventoryParser.ParseToItemDefinitions(((BulletinBoardRewardDefinition)record.Read).RewardsRaw!, allowProperties: true))
            {
                if (pay.ItemType == ItemType.Currency && pay.ItemAmount < wireless.Max(level => GetHour(level, pay.DefinitionId, content.Game)))
                    yield return record.Mistake($"it pays less {pay.DefinitionId} than the wireless gives in an hour", "Pay more, or by the hamper");
            }
        }
    }

    /// <returns>More than any price for what has no worth in coins.</returns>
    static double GetLeastWorth(ItemAmountDefinition item, ResourceGeneratorDefinition wireless, ContentManager game)
    {
        var hampers = game.GetGameData().ResourceGeneratorItemDefinitions;
        var drop = game.GetGameData().GetLootDropDefinitionWithId(item.DefinitionId);
        var found = hampers.Where(hamper => hamper.Id == item.DefinitionId || drop?.ItemType == nameof(ItemType.ResourceGenerator) && drop.Rarity == hamper.ItemRarity.ToString()).ToList();
        return item.ItemAmount * (found.Count == 0
            ? s_worth.GetValueOrDefault(item.DefinitionId, double.PositiveInfinity)
            : found.Min(hamper => s_worth[hamper.CurrencyName!] * (double)hamper.ResourceTimeSpan * wireless.GetRewardAmount(hamper.CurrencyName!, game)));
    }

    static double GetHour(ResourceGeneratorDefinition wireless, string currency, ContentManager game)
    {
        for (var group = 0; group < ResourceGeneratorDefinition.RewardTypeCount; group++)
        {
            var rewards = wireless.GetRewardType(group, game);
            if (rewards.FindInventoryItem(currency) is { } item) return (double)rewards.GetAmount(item) / wireless.Timer(group);
        }
        return 0;
    }
}
