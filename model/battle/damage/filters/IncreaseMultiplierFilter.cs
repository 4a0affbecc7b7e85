namespace Corvel.Model.Battle.Damage;

/// <summary>Adds to the multiplier of all damage: armor takes from it, vulnerability gives.</summary>
public sealed class IncreaseMultiplierFilter(FixedPoint multiplierIncrease, DamagePipelinePhase appliedPhase) : EntryDamageFilter
{
    public override DamagePipelinePhase Phase { get; } = appliedPhase;

    public FixedPoint MultiplierIncrease { get; } = multiplierIncrease;

    protected override void Change(IDamage entry) => entry.BaseMultiplier += MultiplierIncrease;
}
