namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>Something lies at a milestone that the player has reached.</summary>
    public bool ShouldShowBattlepassNotificationIcon() => _player.IsFeatureUnlocked(FeatureUnlock.Battlepass) && BattlepassHelper.HasAnyUnclaimedBattlepassRewards(
        Content.GetShopData(), _player.BattlepassModel, _player.AvailabilityResolver, Inventory, _commandPipeline.Time);
}
