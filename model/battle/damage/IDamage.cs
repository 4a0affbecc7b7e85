namespace Corvel.Model.Battle.Damage;

/// <summary>What one attacker contributes to a hit. Filters change it on the way to the target.</summary>
public interface IDamage : IValidData
{
    FactionColor SourceFaction { get; }

    FixedPoint BaseDamage { get; set; }

    FixedPoint BaseMultiplier { get; set; }

    FixedPoint CriticalChance { get; set; }

    FixedPoint CriticalMultiplier { get; set; }

    FixedPoint SameFactionContributionMultiplier { get; }

    DamageCriticalityState CriticalityState { get; }

    /// <summary>What shields and dodges took away.</summary>
    FixedPoint NegatedTotalDamage { get; set; }

    /// <summary>Null while no filter left a receipt.</summary>
    IReadOnlyList<FilterApplicationReceipt>? AppliedDamageFilters { get; }

    IAttackContext AttackContext { get; }

    /// <summary>Settles the critical roll, which happens once.</summary>
    void ApplyCriticality(bool isCritical);

    FixedPoint GetTotalDamage();

    bool IsCritical();

    /// <summary>A copy that shares the attack context and starts without receipts.</summary>
    /// <param name="worn">An earlier copy that nobody needs any more: it may become this one.</param>
    IDamage Clone(IDamage? worn = null);

    /// <summary>A copy with an attack context of its own, for another gem that hits just like this one.</summary>
    IDamage CloneFor(IAttackEntity attackEntity);

    void ChangeFaction(FactionColor newFaction);

    void AddFilterReceipt(FilterApplicationReceipt receipt);

    void SetSameFactionContribution(FixedPoint contributionMultiplier);
}
