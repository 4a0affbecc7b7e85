namespace Corvel.Model.Battle.Damage;

/// <summary>Rolls for a critical hit: one draw for each entry, even when its chance is 0.</summary>
public sealed class CriticalityFilter : EntryDamageFilter
{
    public override DamageFilterPrecedence Precedence => DamageFilterPrecedence.High;

    protected override void Change(IDamage entry) =>
        entry.ApplyCriticality(entry.AttackContext.Environment.Random.Next() < entry.CriticalChance);
}
