namespace Corvel.Model.Story;

/// <summary>Keeps the count of finished chapters in the inventory, where rules and prices can see it.</summary>
public static class UpdateChapterTokensService
{
    public static void UpdateChapterTokens(InventoryItemCollection inventory, int amount) =>
        inventory.SetItemAmount(inventory.FindInventoryItem(StoryProgressModel.ChapterProgressCurrencyId)!, amount);
}
