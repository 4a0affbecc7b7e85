/*
 * Rescales base damage by the share of empowered and cracked gems, leaving the formula and its
 * checks to the helper.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Empowered gems hit harder, cracked ones less hard.</summary>
public sealed class EmpoweredAndCrackedGemsDamageFilter : EntryDamageFilter
{
    readonly ICombatMultiplierProvider _combatMultiplierProvider;

    public EmpoweredAndCrackedGemsDamageFilter(ICombatMultiplierProvider combatMultiplierProvider)
    {
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        _combatMultiplierProvider = combatMultiplierProvider;
    }

    protected override void Change(IDamage entry)
    {
        var context = entry.AttackContext;
        // A default projectile counts as a single gem, so its modifier applies in full; in a match
        // of 4 it would shrink to a quarter.
        var gems = context.ProjectileType == ProjectileType.Default ? 1 : context.MatchedGems;
        entry.BaseDamage = EmpoweredAndCrackedGemsHelper.CalculateEffectsOnDamage(
            entry.BaseDamage, gems, context.EmpoweredGems, context.CrackedGems, _combatMultiplierProvider);
    }
}
