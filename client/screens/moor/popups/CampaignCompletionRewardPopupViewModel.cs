namespace Corvel.UI.Adventure;

/// <summary>Nothing is left to do in the book, and it pays for that.</summary>
public sealed class CampaignCompletionRewardPopupViewModel(InventoryItemCollection rewardPreview, string campaignName, ILocalizationProvider localization) : IViewModel
{
    public IEnumerable<InventoryItem> RewardPreview => rewardPreview.Entries;

    public string Text => localization.Get("Adventure.Completion.Text", localization.Get(campaignName));
}
