namespace Corvel.Model;

/// <summary>Whether a character can rise to the next level, and if not, why.</summary>
public enum LevelUpValidationResult
{
    Ok = 1,
    Failed = 2,
    AlreadyMaxLevel = 3,
    InsufficentResources = 4,
    AssignedToGamingTableSlot = 5,
    AlreadyMaxBrenmoorHeroLevel = 6,
}
