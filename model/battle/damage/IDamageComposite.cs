namespace Corvel.Model.Battle.Damage;

/// <summary>All damage entries of one hit, in the order in which they were added; none is held twice.</summary>
public interface IDamageComposite
{
    IReadOnlyList<IDamage> DamageEntries { get; }

    /// <summary>Adds the entries up to what the target loses.</summary>
    ResultingDamage Merge();

    void Add(IDamage entry);

    void Add(IDamageComposite entry);
}
