namespace Corvel.UI.Adventure;

/// <summary>What lay in a chest.</summary>
public sealed class AdventureRewardPopupViewModel(InventoryItemCollection rewardPreview) : IViewModel
{
    public IEnumerable<InventoryItem> RewardPreview => rewardPreview.Entries;
}
