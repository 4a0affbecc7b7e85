namespace Corvel.Model.Characters.Promotion;

/// <summary>Who may be promoted by themselves. The player keeps only the tiers that it stands for.</summary>
public enum AutoPromotionSetting
{
    PromoteAll = 0,
    PromoteAwesomeOnly = 1,
    PromoteUltraOnly = 2,
    PromoteManualOnly = 3,
}
