/*
 * Replaces the targeted gems by activated copies; GemEffect walks the cells and writes the copies,
 * and this class supplies copy and report.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public sealed class ActivateGemEffect(IBattleEntity source, IReadWriteGridModel<Gem> board)
    : GemEffect(EffectId.ActivateGem, source, board)
{
    protected override Gem? Change(GridIndex cell, Gem gem) => gem.CopyAsActivated();

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueActivateGem(Source.Id, result);
}
