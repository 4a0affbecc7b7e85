namespace Corvel.Battle.Ability.Animation;

using Corvel.Model.Battle.Match3;
using Corvel.Model.Ged.Ability;

public sealed class ChangeGemsColorsAnimator() : GemLookAnimator(EffectId.ChangeGemColor)
{
    protected override void Change(Gem resultingGem, string? artAssetId) => Stage.Gems.ChangeGemColor(resultingGem, artAssetId);
}
