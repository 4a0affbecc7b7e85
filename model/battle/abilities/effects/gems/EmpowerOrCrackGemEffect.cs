/*
 * Empowers or cracks the targeted gems, as decided once from the effect id. Change and Report read
 * the same flag, so the animation matches the change. GridEffectFactory passes only the two ids
 * meant here; another would count as cracking.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Makes gems stronger, cracked ones too, or weaker, empowered ones too.</summary>
public sealed class EmpowerOrCrackGemEffect(EffectId effectId, IBattleEntity source, IAbilityTargetableGemGrid gemGrid)
    : GemEffect(effectId, source, gemGrid.Grid)
{
    readonly bool _empowers = effectId == EffectId.EmpowerGem;

    protected override Gem? Change(GridIndex cell, Gem gem)
    {
        var changed = _empowers ? gem.CopyAsEmpowered() : gem.CopyAsCracked();
        gemGrid.UpdateTotalSpecialGems(changed);
        return changed;
    }

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue)
    {
        if (_empowers)
            animationQueue.EnqueueEmpowerGem(result);
        else
            animationQueue.EnqueueCrackGem(result);
    }
}
