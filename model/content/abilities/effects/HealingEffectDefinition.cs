/*
 * Carries the share of maximum health that a healing effect restores; the constructor insists on a
 * positive value but sets no upper limit, so 1.5 is as valid as 0.5.
 */
namespace Corvel.Model.Ged.Ability;

/// <summary>Healing as a share of the target's maximum health.</summary>
public readonly record struct HealingEffectDefinition : IValidData
{
    public HealingEffectDefinition(FixedPoint healingMultiplier)
    {
        HealingMultiplier = healingMultiplier;
        ThrowIfInvalid();
    }

    public FixedPoint HealingMultiplier { get; init; }

    public void ThrowIfInvalid() =>
        HealingMultiplier.ThrowIfNotPositive($"{nameof(HealingMultiplier)} at {nameof(HealingEffectDefinition)}");
}
