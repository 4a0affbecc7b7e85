/*
 * Ties each effect id to two facts that content handling needs: which target selectors it may not
 * use, and which record type holds its arguments. Both lookups are pure functions of the id, apart
 * from the selector list, which is built once when the class is first used. An id without an arm
 * in the switch yields null, just like an effect without arguments, so a new effect with arguments
 * needs its own arm.
 */
namespace Corvel.Model.Ged.Ability;

public static class EffectIdExtensions
{
    /// <summary>
    /// Membership follows from the numeric order of the enum: every id up to and including
    /// AllEnemiesWithSourceColor counts. Inserting or renumbering ids around that one changes this
    /// list.
    /// </summary>
    static readonly IReadOnlyList<TargetSelectorId> EnemySelectors =
        [.. Enum.GetValues<TargetSelectorId>().Where(id => id <= TargetSelectorId.AllEnemiesWithSourceColor)];

    /// <summary>The selectors that must not feed the effect, so that enemies never damage each other; else null.</summary>
    public static IReadOnlyList<TargetSelectorId>? ForbiddenTargetSelectors(this EffectId id, bool isSourceEnemy) =>
        id == EffectId.Damage && isSourceEnemy ? EnemySelectors : null;

    /// <summary>The record that the content fills for the effect; null when it takes no arguments.</summary>
    public static Type? ArgumentsType(this EffectId id) => id switch
    {
        EffectId.Damage => typeof(DamageEffectDefinition),
        EffectId.Healing => typeof(HealingEffectDefinition),
        EffectId.AddTemporaryEffect => typeof(AddTemporaryEffectDefinition),
        EffectId.RemoveSpecificTemporaryEffect => typeof(RemoveSpecificTemporaryEffectDefinition),
        EffectId.RemoveMultipleTemporaryEffects => typeof(RemoveMultipleTemporaryEffectsDefinition),
        EffectId.AlterMana => typeof(AlterManaEffectDefinition),
        EffectId.AlterTemporaryEffect => typeof(AlterTemporaryEffectDefinition),
        EffectId.DamageWithTempEffectStackBonus => typeof(DamageWithBonusPerTemporaryStackEffectDefinition),
        EffectId.AlterTag => typeof(AlterTagEffectDefinition),
        EffectId.RaiseCharacter => typeof(RaiseCharacterEffectDefinition),
        EffectId.SummonEnemy => typeof(SummonEnemyEffectDefinition),
        EffectId.AlterActionTimer => typeof(AlterActionTimerEffectDefinition),
        EffectId.ChangeGemColor => typeof(ChangeGemColorEffectDefinition),
        EffectId.CreateGemAbilityOwner => typeof(CreateGemAbilityOwnerEffectDefinition),
        _ => null,
    };
}
