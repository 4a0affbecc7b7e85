namespace Corvel.UI;

/// <summary>One of the chests above the tasks. It opens when the points have reached it on the screen, not before.</summary>
/// <param name="place">Its place among them, from 0 to 1: the last is the largest.</param>
public sealed class TaskChestViewModel(ICyclicTaskChestRewardModel chest, PlayerInventory inventory, IContentManager content, float place) : IViewModel
{
    bool _isReached = chest.IsClaimable(inventory);

    public ICyclicTaskChestRewardModel ChestModel => chest;

    public long RequiredPoints => chest.Definition!.RequiredPoints;

    public InventoryItemCollection Rewards { get; } = chest.GetRewards(content);

    public bool IsClaimed => chest.Claimed;

    public bool Claimable => _isReached && !IsClaimed;

    public string IconPath => place < .5f ? "items/ChestSmall" : place < 1 ? "items/ChestMedium" : "items/ChestLarge";

    public string MilestonePath => IsClaimed ? "interface/Milestone-Reached" : Claimable ? "interface/Milestone-Next" : "interface/Milestone-Far";

    public float Opacity => IsClaimed ? .45f : 1;

    public void UpdateClaimability(long currentPointsProgress) => _isReached |= currentPointsProgress >= RequiredPoints;
}
