namespace Corvel.Model.Battle.Damage;

/// <summary>Lets a number of damage entries miss altogether. An entry that would do nothing is not dodged.</summary>
public sealed class DodgeDamageFilter : DurableDamageFilterBase
{
    public DodgeDamageFilter(int initialDurability) : base(initialDurability) =>
        initialDurability.ThrowIfNotPositive(nameof(initialDurability));

    public override DamageFilterPrecedence Precedence => DamageFilterPrecedence.Low;

    protected override void Change(IDamage entry)
    {
        var damage = entry.GetTotalDamage();
        if (RemainingDurability <= 0 || damage <= 0) return;
        entry.NegatedTotalDamage += damage;
        RemainingDurability -= 1;
        entry.AddFilterReceipt(new FilterApplicationReceipt(TemporaryEffectId.Dodge, RemainingDurability, -1));
    }
}
