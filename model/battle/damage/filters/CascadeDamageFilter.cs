/*
 * Multiplies base damage by one plus the provider's cascade multiplier, so a multiplier of 0.25
 * turns 40 into 50.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Later cascades of a turn hit harder.</summary>
public sealed class CascadeDamageFilter(ICombatMultiplierProvider combatMultiplierProvider) : EntryDamageFilter
{
    protected override void Change(IDamage entry) =>
        entry.BaseDamage *= 1 + combatMultiplierProvider.GetCascadeMultiplier(entry.AttackContext.Environment.CascadeNumber);
}
