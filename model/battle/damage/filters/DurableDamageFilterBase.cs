/*
 * Holds the durability that subclasses spend entry by entry, and lets it be merged or altered from
 * outside.
 */
namespace Corvel.Model.Battle.Damage;

public abstract class DurableDamageFilterBase(FixedPoint initialDurability) : EntryDamageFilter, IDurableDamageFilter
{
    public FixedPoint RemainingDurability { get; protected set; } = initialDurability;

    public void Merge(IDurableDamageFilter other) => RemainingDurability += other.RemainingDurability;

    /// <summary>
    /// Stops at 0: 3 left altered by -5 gives 0.
    /// </summary>
    public void AlterDurability(FixedPoint durability) =>
        RemainingDurability = FixedPoint.Max(0, RemainingDurability + durability);
}
