namespace Corvel.Model.Ged.Ability;

/// <summary>Mana given, or drained when negative, as a share of the target's maximum.</summary>
public readonly record struct AlterManaEffectDefinition : IValidData
{
    public AlterManaEffectDefinition(FixedPoint maxManaMultiplier)
    {
        MaxManaMultiplier = maxManaMultiplier;
        ThrowIfInvalid();
    }

    public FixedPoint MaxManaMultiplier { get; init; }

    public void ThrowIfInvalid() =>
        MaxManaMultiplier.ThrowIfZero($"{nameof(AlterManaEffectDefinition)} {nameof(MaxManaMultiplier)}");
}
