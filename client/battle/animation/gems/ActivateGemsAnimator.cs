/*
 * Shows gems as activated, in the staggered order that GemLookAnimator sets.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class ActivateGemsAnimator() : GemLookAnimator(EffectId.ActivateGem)
{
    protected override void Change(Gem resultingGem, string? artAssetId) => Stage.Gems.ActivateGem(resultingGem, artAssetId);
}
