namespace Corvel.UI;

/// <summary>What hangs beside the map only for a while.</summary>
public sealed class VerticalMenuViewModel(PlayerModel player, IGiftDefinitionProvider gifts, ICommandPipeline commandPipeline) : IViewModel
{
    public IEnumerable<GiftViewModel> AvailableGifts => player.IsFeatureUnlocked(FeatureUnlock.Gifts)
        ? GiftHelper.GetAvailableGiftDefinitions(gifts, player.AvailabilityResolver, player.MainInventory.AsBlackboard()!, commandPipeline.Time).Select(gift => new GiftViewModel(gift))
        : [];
}
