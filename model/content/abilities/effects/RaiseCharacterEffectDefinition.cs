/*
 * Carries the share of health that a raised character starts with, and keeps it above 0 and at
 * most 1 when the constructor is used.
 */
namespace Corvel.Model.Ged.Ability;

/// <summary>Brings a fallen character back with a share of its maximum health.</summary>
public readonly record struct RaiseCharacterEffectDefinition : IValidData
{
    public RaiseCharacterEffectDefinition(FixedPoint resultingHealthNormalized)
    {
        ResultingHealthNormalized = resultingHealthNormalized;
        ThrowIfInvalid();
    }

    public FixedPoint ResultingHealthNormalized { get; init; }

    public void ThrowIfInvalid()
    {
        ResultingHealthNormalized.ThrowIfZero(
            $"{nameof(RaiseCharacterEffectDefinition)} {nameof(ResultingHealthNormalized)}");
        // Zero has already been refused above, so this catches negatives and shares over 1; 0.25
        // and 1 both pass.
        if (ResultingHealthNormalized < 0 || ResultingHealthNormalized > 1)
            throw new InvalidOperationException($"Value must be > 0 and <= 1 not {ResultingHealthNormalized}.");
    }
}
