/*
 * Holds one attacker's share of a hit as a base value with multipliers, which can be changed until
 * the total is worked out. Restart or a clone sets the starting values, ApplyCriticality settles
 * the roll, and only then can GetTotalDamage be read. Clones copy the numbers and the state of the
 * roll but no receipts; Clone shares the attack context, while CloneFor asks the context for a
 * separate one.
 */
namespace Corvel.Model.Battle.Damage;

using System.Globalization;

public sealed class DamageInfo : IDamage
{
    List<FilterApplicationReceipt>? _onDemandReceiptList;

    public DamageInfo(
        FactionColor faction,
        FixedPoint baseDamage,
        FixedPoint criticalChance,
        FixedPoint criticalMultiplier,
        IAttackContext attackContext)
    {
        // Set before Restart, whose closing ThrowIfInvalid rejects a null context.
        AttackContext = attackContext;
        Restart(faction, baseDamage, criticalChance, criticalMultiplier);
    }

    DamageInfo(DamageInfo other, IAttackContext attackContext)
    {
        AttackContext = attackContext;
        TakeOver(other);
    }

    public FactionColor SourceFaction { get; private set; }

    public FixedPoint BaseDamage { get; set; }

    public FixedPoint BaseMultiplier { get; set; }

    public FixedPoint CriticalChance { get; set; }

    public FixedPoint CriticalMultiplier { get; set; }

    public FixedPoint SameFactionContributionMultiplier { get; private set; }

    public DamageCriticalityState CriticalityState { get; private set; }

    public FixedPoint NegatedTotalDamage { get; set; }

    public IReadOnlyList<FilterApplicationReceipt>? AppliedDamageFilters => _onDemandReceiptList;

    public IAttackContext AttackContext { get; private set; }

    /// <summary>Forgets what the filters did and begins anew.</summary>
    internal void Restart(FactionColor faction, FixedPoint baseDamage, FixedPoint criticalChance, FixedPoint criticalMultiplier)
    {
        SourceFaction = faction;
        BaseDamage = baseDamage;
        BaseMultiplier = 1;
        CriticalChance = criticalChance;
        CriticalMultiplier = criticalMultiplier;
        SameFactionContributionMultiplier = 1;
        CriticalityState = DamageCriticalityState.Unresolved;
        NegatedTotalDamage = 0;
        // Dropped rather than emptied: a reader who took AppliedDamageFilters earlier keeps the
        // old list intact.
        _onDemandReceiptList = null;
        ThrowIfInvalid();
    }

    /// <summary>
    /// Restart ends with this check, but the setters and TakeOver store values as they come. Zero
    /// passes for damage, chance, critical multiplier and negated damage; the contribution
    /// multiplier must be above zero.
    /// </summary>
    public void ThrowIfInvalid()
    {
        BaseDamage.ThrowIfNegative(nameof(BaseDamage));
        CriticalChance.ThrowIfNegative(nameof(CriticalChance));
        CriticalMultiplier.ThrowIfNegative(nameof(CriticalMultiplier));
        AttackContext.ThrowIfNull(nameof(AttackContext));
        NegatedTotalDamage.ThrowIfNegative(nameof(NegatedTotalDamage));
        SameFactionContributionMultiplier.ThrowIfNotPositive(nameof(SameFactionContributionMultiplier));
    }

    public void ApplyCriticality(bool isCritical)
    {
        // Clones take over the state, so a copy made after the roll can't be rolled again either.
        if (CriticalityState != DamageCriticalityState.Unresolved)
            throw new InvalidOperationException("Criticality has already been applied");
        CriticalityState = isCritical ? DamageCriticalityState.Critical : DamageCriticalityState.NonCritical;
    }

    public bool IsCritical() => CriticalityState switch
    {
        DamageCriticalityState.Critical => true,
        DamageCriticalityState.NonCritical => false,
        _ => throw new InvalidOperationException("Criticality has not been resolved yet, call ApplyCriticality first."),
    };

    /// <summary>Not rounded yet: the whole hit is, once.</summary>
    public FixedPoint GetTotalDamage()
    {
        // With base 100, multiplier 1.5, contribution 1, critical multiplier 2 and 50 negated, a
        // critical entry gives 100 * 1.5 * 1 = 150, then 300, then 250. Negation comes last, so it
        // isn't multiplied; 400 negated would give 0, not -100.
        var total = BaseDamage * BaseMultiplier * SameFactionContributionMultiplier;
        if (IsCritical()) total *= CriticalMultiplier;
        return FixedPoint.Max(0, total - NegatedTotalDamage);
    }

    public IDamage Clone(IDamage? worn = null)
    {
        // Null or another kind of IDamage leads to a new object; a worn DamageInfo is overwritten,
        // context included, and returned as the copy.
        if (worn is not DamageInfo clone) return new DamageInfo(this, AttackContext);
        clone.AttackContext = AttackContext;
        clone.TakeOver(this);
        return clone;
    }

    public IDamage CloneFor(IAttackEntity attackEntity) => new DamageInfo(this, AttackContext.CloneFor(attackEntity));

    public void ChangeFaction(FactionColor newFaction) => SourceFaction = newFaction;

    /// <summary>
    /// Created at the first receipt with room for one, so an entry that no filter marks allocates
    /// no list.
    /// </summary>
    public void AddFilterReceipt(FilterApplicationReceipt receipt) => (_onDemandReceiptList ??= new(1)).Add(receipt);

    public void SetSameFactionContribution(FixedPoint contributionMultiplier) =>
        SameFactionContributionMultiplier = contributionMultiplier;

    /// <summary>
    /// The chance is a fraction, hence the factor: 0.25 is shown as 25 percent.
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"[{SourceFaction}, dmg {BaseDamage:f2}, {CriticalityState} {CriticalChance * 100:f2}% {CriticalMultiplier:f2}x, {AttackContext}]");

    /// <summary>
    /// Leaves AttackContext to the caller. A new value field must be copied here and reset in
    /// Restart, or a reused entry would keep its old value.
    /// </summary>
    void TakeOver(DamageInfo other)
    {
        SourceFaction = other.SourceFaction;
        BaseDamage = other.BaseDamage;
        BaseMultiplier = other.BaseMultiplier;
        CriticalChance = other.CriticalChance;
        CriticalMultiplier = other.CriticalMultiplier;
        SameFactionContributionMultiplier = other.SameFactionContributionMultiplier;
        CriticalityState = other.CriticalityState;
        NegatedTotalDamage = other.NegatedTotalDamage;
        _onDemandReceiptList = null;
    }
}
