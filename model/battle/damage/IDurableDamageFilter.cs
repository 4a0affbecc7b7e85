namespace Corvel.Model.Battle.Damage;

/// <summary>A filter that wears off as it works: a shield or a dodge.</summary>
public interface IDurableDamageFilter : IDamageFilter
{
    FixedPoint RemainingDurability { get; }

    void Merge(IDurableDamageFilter other);

    void AlterDurability(FixedPoint durability);
}
