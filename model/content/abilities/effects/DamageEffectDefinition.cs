/*
 * Carries the attack multiplier of a damage effect; the constructor insists on a positive value,
 * while an object initializer or a with expression needs its own call of ThrowIfInvalid.
 */
namespace Corvel.Model.Ged.Ability;

/// <summary>Damage as a multiple of the source's attack.</summary>
public readonly record struct DamageEffectDefinition : IValidData
{
    public DamageEffectDefinition(FixedPoint sourceAttackMultiplier)
    {
        SourceAttackMultiplier = sourceAttackMultiplier;
        ThrowIfInvalid();
    }

    public FixedPoint SourceAttackMultiplier { get; init; }

    public void ThrowIfInvalid() =>
        SourceAttackMultiplier.ThrowIfNotPositive($"{nameof(SourceAttackMultiplier)} at {nameof(DamageEffectDefinition)}");
}
