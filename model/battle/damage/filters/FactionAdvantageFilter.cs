namespace Corvel.Model.Battle.Damage;

/// <summary>Each colour is strong against one other colour and weak against another.</summary>
public sealed class FactionAdvantageFilter(ICombatMultiplierProvider combatMultiplierProvider) : EntryDamageFilter
{
    protected override void Change(IDamage entry)
    {
        var target = entry.AttackContext.TargetEntity;
        target.ThrowIfNull(nameof(IAttackContext.TargetEntity));
        entry.BaseDamage *= combatMultiplierProvider.GetFactionAdvantageMultiplier(entry.SourceFaction, target.Faction);
    }
}
