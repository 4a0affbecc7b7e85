namespace Corvel.UI;

/// <summary>What hangs beside the map only for a while.</summary>
public sealed class VerticalMenuViewModel(PlayerModel player, IGiftDefinitionProvider gifts, ICommandPipeline commandPipeline) : IViewModel
{
    string? _seen;

    /// <summary>One button for all. Whoever leaves a gift wrapped sees the next one there.</summary>
    public IEnumerable<GiftViewModel> NextGift
    {
        get
        {
            var gifts = AvailableGifts.ToList();
            if (gifts is []) return [];
            var next = gifts[(gifts.FindIndex(gift => gift.Id == _seen) + 1) % gifts.Count];
            next.Waiting = gifts.Count;
            return [next];
        }
    }

    public IEnumerable<GiftViewModel> AvailableGifts => player.IsFeatureUnlocked(FeatureUnlock.Gifts)
        ? GiftHelper.GetAvailableGiftDefinitions(gifts, player.AvailabilityResolver, player.MainInventory.AsBlackboard()!, commandPipeline.Time).Select(gift => new GiftViewModel(gift))
        : [];

    public void LookAt(GiftViewModel gift) => _seen = gift.Id;
}
