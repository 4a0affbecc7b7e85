namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>Something has come to the fair that the player has not seen, or a prize waits there.</summary>
    public bool ShouldShowEventHubNotificationIcon() => _player.IsFeatureUnlocked(FeatureUnlock.EventHub)
        && (Content.GetEventData().GetAvailableEventHubItems(_player.AvailabilityResolver, _commandPipeline.Time).Exists(item => !_player.Seen.IsSeen(item.Id, item.SeenType))
            || _player.EventQuestsListModel.EventList.Any(quest => quest.HasClaimableRewards(Inventory.AsBlackboard(), Content)));
}
