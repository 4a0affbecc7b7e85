/*
 * Shows gems in their new colour, in the staggered order that GemLookAnimator sets.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class ChangeGemsColorsAnimator() : GemLookAnimator(EffectId.ChangeGemColor)
{
    protected override void Change(Gem resultingGem, string? artAssetId) => Stage.Gems.ChangeGemColor(resultingGem, artAssetId);
}
