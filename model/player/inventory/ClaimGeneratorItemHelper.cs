namespace Corvel.Model;

/// <summary>What the charges of a generator item bring, and whether the player has them.</summary>
public static class ClaimGeneratorItemHelper
{
    public static ItemAmountDefinition GetAmountGenerated(
        IResourceGeneratorItem generatorItem,
        IRewardAmountProvider rewardAmountProvider,
        int amountClaimed,
        IContentManager contentManager)
    {
        generatorItem.ThrowIfNull(nameof(generatorItem));
        rewardAmountProvider.ThrowIfNull(nameof(rewardAmountProvider));
        ((long)amountClaimed).ThrowIfNegative(nameof(amountClaimed));
        ThrowIfIncomplete(generatorItem);

        FixedPoint units = amountClaimed * rewardAmountProvider.GetRewardAmount(generatorItem.GeneratedCurrency!, contentManager);
        var rewardAmount = (long)(units * generatorItem.ResourceTimeSpan);
        rewardAmount.ThrowIfNegative(nameof(rewardAmount));
        return new ItemAmountDefinition(
            generatorItem.GeneratedCurrency!, ItemType.Currency, rewardAmount, Rarity.None, ItemAmountDefinition.UnspecifiedLevel);
    }

    public static bool CanClaimResources(
        IResourceGeneratorItemInventory inventory, InventoryItem generatorItem, string generatorId, int amountClaimed)
    {
        generatorItem.ThrowIfNull(nameof(generatorItem));
        ThrowIfIncomplete(generatorItem);
        generatorId.ThrowIfNull(nameof(generatorId));
        ((long)amountClaimed).ThrowIfNotPositive(nameof(amountClaimed));
        if (generatorItem.GeneratorId != generatorId)
            throw new InvalidOperationException("Generator Id does not match the item generator id");
        return inventory.GetGeneratorItemAmount(generatorItem.DefinitionId) >= amountClaimed;
    }

    static void ThrowIfIncomplete(IResourceGeneratorItem generatorItem)
    {
        generatorItem.GeneratorId.ThrowIfNull(nameof(generatorItem.GeneratorId));
        generatorItem.GeneratedCurrency.ThrowIfNull(nameof(generatorItem.GeneratedCurrency));
        generatorItem.ResourceTimeSpan.ThrowIfNotPositive(nameof(generatorItem.ResourceTimeSpan));
    }
}
