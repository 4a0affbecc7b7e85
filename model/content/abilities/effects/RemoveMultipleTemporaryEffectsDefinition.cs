/*
 * Pairs criteria that select temporary effects with the largest number to remove, which
 * ThrowIfInvalid requires to be positive.
 */
namespace Corvel.Model.Ged.Ability;

public readonly record struct RemoveMultipleTemporaryEffectsDefinition(
    TemporaryEffectSelectionCriteria SelectionCriteria, int MaxNumberToRemove) : IValidData
{
    public void ThrowIfInvalid() => MaxNumberToRemove.ThrowIfNotPositive(
        $"{nameof(MaxNumberToRemove)} at {nameof(RemoveMultipleTemporaryEffectsDefinition)}");
}
