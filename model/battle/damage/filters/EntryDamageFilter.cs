namespace Corvel.Model.Battle.Damage;

/// <summary>A filter that changes every entry by itself and keeps them all.</summary>
public abstract class EntryDamageFilter : IDamageFilter
{
    public virtual DamagePipelinePhase Phase => DamagePipelinePhase.TargetCharacter;

    public virtual DamageFilterPrecedence Precedence => DamageFilterPrecedence.Normal;

    public IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current)
    {
        for (var i = 0; i < current.Count; i++)
            Change(current[i]);
        return current;
    }

    protected abstract void Change(IDamage entry);
}
