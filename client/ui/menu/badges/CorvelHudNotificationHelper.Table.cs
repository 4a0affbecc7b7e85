/*
 * Lights the table's badge only when an available slot and a hero who gains from it come together.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>A chair is free, and somebody would play better on it than alone.</summary>
    public bool ShouldShowNotificationForGamingTable()
    {
        if (!_player.IsFeatureUnlocked(FeatureUnlock.GamingTable) || _brenmoorHeroManager.IsOnBrenmoorHeroLevelUpTrack)
            return false;
        var table = _player.GamingTable!;
        if (table.GetNextOpenAndAvailableSlotIndex(_commandPipeline.Time) < 0) return false;
        var lenders = GamingTableModel.GetTop5(Inventory);
        // Strictly below: with an effective level of 40, a hero at 39 counts and one at 40 does
        // not.
        return Inventory.Characters.Any(hero => hero.Level < table.GetEffectiveLevel() && !hero.IsGamingTableLevelActive && !lenders.Contains(hero));
    }
}
