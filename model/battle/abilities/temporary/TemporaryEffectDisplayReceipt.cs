/*
 * Carries the owner, the effect and the count to show from adding, merging, altering or using up
 * an effect to the animation queue.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>A temporary effect was added, or its count changed.</summary>
public readonly record struct TemporaryEffectDisplayReceipt(
    string OwnerLocalId, TemporaryEffectId TemporaryEffectId, long DisplayValue)
{
    public override string ToString() =>
        $"{nameof(TemporaryEffectDisplayReceipt)}: {nameof(OwnerLocalId)} {OwnerLocalId}, "
        + $"{nameof(TemporaryEffectId)} {TemporaryEffectId}, {nameof(DisplayValue)} {DisplayValue}";
}
