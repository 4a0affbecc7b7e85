namespace Corvel.Model.Ged;

/// <summary>Currencies that the rules themselves know. Their names are their ids in content.</summary>
public enum CurrencyType
{
    None = 0,
    Xp = 1,
    Coins = 2,
    Dust = 3,

    /// <summary>One point for the improvement of equipment.</summary>
    EquipmentUpgradeToken = 4,
}
