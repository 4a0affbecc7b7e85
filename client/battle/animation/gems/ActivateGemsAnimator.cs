namespace Corvel.Battle.Ability.Animation;

using Corvel.Model.Battle.Match3;
using Corvel.Model.Ged.Ability;

public sealed class ActivateGemsAnimator() : GemLookAnimator(EffectId.ActivateGem)
{
    protected override void Change(Gem resultingGem, string? artAssetId) => Stage.Gems.ActivateGem(resultingGem, artAssetId);
}
