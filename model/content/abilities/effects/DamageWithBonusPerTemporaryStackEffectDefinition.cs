namespace Corvel.Model.Ged.Ability;

/// <summary>Damage that grows with every stack of a temporary effect on the source or the target.</summary>
public readonly record struct DamageWithBonusPerTemporaryStackEffectDefinition : IValidData
{
    public DamageWithBonusPerTemporaryStackEffectDefinition(
        FixedPoint sourceAttackMultiplier,
        bool bonusSubjectIsSource,
        TemporaryEffectId bonusTemporaryEffectId,
        FixedPoint bonusAttackMultiplier)
    {
        SourceAttackMultiplier = sourceAttackMultiplier;
        BonusSubjectIsSource = bonusSubjectIsSource;
        BonusTemporaryEffectId = bonusTemporaryEffectId;
        BonusAttackMultiplier = bonusAttackMultiplier;
        ThrowIfInvalid();
    }

    public FixedPoint SourceAttackMultiplier { get; init; }

    /// <summary>The stacks of the source count, not those of the target.</summary>
    public bool BonusSubjectIsSource { get; init; }

    public TemporaryEffectId BonusTemporaryEffectId { get; init; }

    /// <summary>What each stack adds to the multiplier.</summary>
    public FixedPoint BonusAttackMultiplier { get; init; }

    public void ThrowIfInvalid()
    {
        const string place = $" at {nameof(DamageWithBonusPerTemporaryStackEffectDefinition)}";
        SourceAttackMultiplier.ThrowIfNotPositive(nameof(SourceAttackMultiplier) + place);
        BonusTemporaryEffectId.ThrowIfNotDefined(nameof(BonusTemporaryEffectId) + place);
        BonusAttackMultiplier.ThrowIfNotPositive(nameof(BonusAttackMultiplier) + place);
    }
}
