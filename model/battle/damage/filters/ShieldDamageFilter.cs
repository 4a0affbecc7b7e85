/*
 * Negates damage up to the remaining durability and records each absorption in a receipt on the
 * entry.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Absorbs damage, point by point, until it is used up.</summary>
public sealed class ShieldDamageFilter : DurableDamageFilterBase
{
    public ShieldDamageFilter(FixedPoint initialDurability) : base(initialDurability) =>
        initialDurability.ThrowIfNotPositive(nameof(initialDurability));

    public override DamageFilterPrecedence Precedence => DamageFilterPrecedence.Lowest;

    protected override void Change(IDamage entry)
    {
        // With 30 left and 50 incoming, 30 is absorbed and 20 passes. The next entry then finds 0
        // left and gets no receipt.
        var absorbed = FixedPoint.Min(RemainingDurability, entry.GetTotalDamage());
        if (absorbed <= 0) return;
        entry.NegatedTotalDamage += absorbed;
        RemainingDurability -= absorbed;
        entry.AddFilterReceipt(new FilterApplicationReceipt(TemporaryEffectId.Shield, RemainingDurability, absorbed));
    }
}
