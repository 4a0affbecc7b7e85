/*
 * Offers each AutoPromotionSetting as a choice and translates it into tiers. The player keeps only
 * the tiers, so the chosen setting is found by comparing sets.
 */
namespace Corvel.UI.Character;

/// <summary>Who may be promoted by themselves.</summary>
public sealed class AutoPromotionOptionsViewModel(PlayerModel player) : IViewModel
{
    /// <summary>
    /// Order does not matter to SetEquals. An empty filter selects PromoteManualOnly; a mixture
    /// that no setting yields selects nothing.
    /// </summary>
    public IEnumerable<AutoPromotionSettingViewModel> AutoPromotionSettings =>
        Enum.GetValues<AutoPromotionSetting>().Select(setting => (setting, tiers: GetAutoPromotionFilterFromSetting(setting)))
            .Select(choice => new AutoPromotionSettingViewModel(choice.setting, player.AutoPromotionFilter.SetEquals(choice.tiers), choice.tiers));

    /// <summary>
    /// A new setting needs its case here, or listing the choices throws.
    /// </summary>
    public static IReadOnlyCollection<Tier> GetAutoPromotionFilterFromSetting(AutoPromotionSetting setting) => setting switch
    {
        AutoPromotionSetting.PromoteAll => Enum.GetValues<Tier>(),
        AutoPromotionSetting.PromoteAwesomeOnly => [Tier.Awesome],
        AutoPromotionSetting.PromoteUltraOnly => [Tier.Mega],
        AutoPromotionSetting.PromoteManualOnly => [],
        _ => throw new ArgumentOutOfRangeException(nameof(setting), $"AutoPromotionSetting {setting} has not been implemented"),
    };
}

public sealed record AutoPromotionSettingViewModel(AutoPromotionSetting AutoPromotionSetting, bool IsSelected, IReadOnlyCollection<Tier> TierFilter) : IViewModel
{
    /// <summary>
    /// Built from the name of the enum value, so renaming one changes its text key.
    /// </summary>
    public string LabelKey => $"Autopromotion.Settings.{AutoPromotionSetting}";
}
