/*
 * Wants the feature unlocked before it searches the main inventory for promotable characters.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    public bool ShouldShowPromotionNotification() =>
        _player.IsFeatureUnlocked(FeatureUnlock.CharacterPromotion) && Inventory.ContainsPromotableCharacters(_characterUpgradeProvider);
}
