/*
 * Turns counts of empowered and cracked gems into a change of damage or mana. Both public methods
 * check the counts, return the base value when the two counts are equal, and otherwise share one
 * formula with different modifiers from the provider. Only the mana result is rounded to a whole
 * number.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>How the empowered and cracked gems of a projectile change its damage and the mana it brings.</summary>
public static class EmpoweredAndCrackedGemsHelper
{
    public static FixedPoint CalculateEffectsOnDamage(
        FixedPoint baseDamage,
        int totalNumberOfGems,
        int numberOfEmpoweredGems,
        int numberOfCrackedGems,
        ICombatMultiplierProvider combatMultiplierProvider)
    {
        ThrowIfInvalidNumberOfGems(totalNumberOfGems, numberOfEmpoweredGems, numberOfCrackedGems);
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        // Equal counts cancel out whatever the modifiers are, even if these are not exact
        // opposites. Otherwise, with damage 100, 1 empowered gem of 4 and a modifier of 0.5, the
        // result is 100 * (1 + 0.5 * 0.25) = 112.5. The cracked modifier is added too, so it must
        // be negative to weaken the hit.
        return numberOfEmpoweredGems == numberOfCrackedGems
            ? baseDamage
            : Modify(
                baseDamage, totalNumberOfGems,
                numberOfEmpoweredGems, combatMultiplierProvider.GetEmpoweredGemDamageModifier(),
                numberOfCrackedGems, combatMultiplierProvider.GetCrackedGemDamageModifier());
    }

    public static int CalculateEffectsOnMana(
        int baseMana,
        int totalNumberOfGems,
        int numberOfEmpoweredGems,
        int numberOfCrackedGems,
        ICombatMultiplierProvider combatMultiplierProvider)
    {
        ThrowIfInvalidNumberOfGems(totalNumberOfGems, numberOfEmpoweredGems, numberOfCrackedGems);
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        // Rounding comes last, on the finished product, so the shares of the gems keep their
        // fractions until then.
        return numberOfEmpoweredGems == numberOfCrackedGems
            ? baseMana
            : (int)FixedPoint.Round(Modify(
                baseMana, totalNumberOfGems,
                numberOfEmpoweredGems, combatMultiplierProvider.GetEmpoweredGemManaModifier(),
                numberOfCrackedGems, combatMultiplierProvider.GetCrackedGemManaModifier()));
    }

    /// <summary>Each modifier counts as much as the share of its gems.</summary>
    static FixedPoint Modify(
        FixedPoint value, FixedPoint gems, FixedPoint empowered, FixedPoint empoweredModifier,
        FixedPoint cracked, FixedPoint crackedModifier) =>
        value * (1 + (empoweredModifier * (empowered / gems) + crackedModifier * (cracked / gems)));

    /// <summary>
    /// The total must be positive because the formula divides by it. The two kinds may not exceed
    /// it together, so a gem cannot count as both.
    /// </summary>
    static void ThrowIfInvalidNumberOfGems(int totalNumberOfGems, int numberOfEmpoweredGems, int numberOfCrackedGems)
    {
        totalNumberOfGems.ThrowIfNotPositive(nameof(totalNumberOfGems));
        numberOfEmpoweredGems.ThrowIfNegative(nameof(numberOfEmpoweredGems));
        numberOfCrackedGems.ThrowIfNegative(nameof(numberOfCrackedGems));
        if (numberOfEmpoweredGems + numberOfCrackedGems > totalNumberOfGems)
        {
            throw new ArgumentException(
                $"{nameof(numberOfEmpoweredGems)} + {nameof(numberOfCrackedGems)} ({numberOfEmpoweredGems + numberOfCrackedGems}) "
                + $"cannot be higher than {nameof(totalNumberOfGems)} ({totalNumberOfGems})");
        }
    }
}
