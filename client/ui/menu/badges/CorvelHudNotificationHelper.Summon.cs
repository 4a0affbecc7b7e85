/*
 * Goes through the gacha definitions with one tag once the feature is unlocked; either cost
 * suffices, and an empty one never counts as payable.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    const string GachaViewTag = "GachaView";

    /// <summary>A summon can be paid.</summary>
    public bool ShouldShowGachaNotification() =>
        _player.IsFeatureUnlocked(FeatureUnlock.GachaPull)
        && gameData.GetGachaDefinitionsWithTag(GachaViewTag).Any(gacha => CanPay(gacha.CostA) || CanPay(gacha.CostB));
}
