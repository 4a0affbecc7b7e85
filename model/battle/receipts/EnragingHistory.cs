/*
 * Records how one hit moved the shared pool from a starting level and health to a resulting level
 * and health. Since a hit may cross levels, each end carries its own maximum. AttackHistory keeps
 * such a value only if IsValid holds.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>What one hit did to the shared health pool of an enraged battle. The default value stands for none.</summary>
public readonly record struct EnragingHistory
{
    public EnragingHistory(
        FixedPoint totalDamage,
        int startLevel,
        FixedPoint startLevelMaxHealth,
        FixedPoint startLevelCurrentHealth,
        int resultLevel,
        FixedPoint resultLevelMaxHealth,
        FixedPoint resultLevelCurrentHealth)
    {
        totalDamage.ThrowIfNegative(nameof(totalDamage));
        startLevel.ThrowIfNegative(nameof(startLevel));
        // A hit never lowers the level: 1 to 3 passes, 2 to 2 too, 2 to 1 throws. As the starting
        // level was just checked, this also keeps the resulting level from being negative.
        resultLevel.ThrowIfLessThan(startLevel, nameof(resultLevel));
        startLevelMaxHealth.ThrowIfNegative(nameof(startLevelMaxHealth));
        startLevelCurrentHealth.ThrowIfNegative(nameof(startLevelCurrentHealth));
        resultLevelMaxHealth.ThrowIfNegative(nameof(resultLevelMaxHealth));
        resultLevelCurrentHealth.ThrowIfNegative(nameof(resultLevelCurrentHealth));
        TotalDamage = totalDamage;
        StartingLevel = startLevel;
        StartingLevelMaxHealth = startLevelMaxHealth;
        StartingLevelHealth = startLevelCurrentHealth;
        ResultingLevel = resultLevel;
        ResultingLevelMaxHealth = resultLevelMaxHealth;
        ResultingLevelHealth = resultLevelCurrentHealth;
    }

    public FixedPoint TotalDamage { get; }

    public int StartingLevel { get; }

    public int ResultingLevel { get; }

    public FixedPoint StartingLevelMaxHealth { get; }

    public FixedPoint StartingLevelHealth { get; }

    public FixedPoint ResultingLevelMaxHealth { get; }

    public FixedPoint ResultingLevelHealth { get; }

    /// <summary>
    /// One value that differs from the default is enough. A history of zeros only equals the
    /// default and so counts as none.
    /// </summary>
    public bool IsValid => this != default;

    /// <summary>
    /// Replaces the end of the hit and keeps its total damage and its start. The new level is
    /// checked against the old starting level again.
    /// </summary>
    public EnragingHistory CopyWithNewLevelData(
        int resultLevel, FixedPoint resultLevelMaxHealth, FixedPoint resultLevelCurrentHealth) =>
        new(TotalDamage, StartingLevel, StartingLevelMaxHealth, StartingLevelHealth,
            resultLevel, resultLevelMaxHealth, resultLevelCurrentHealth);
}
