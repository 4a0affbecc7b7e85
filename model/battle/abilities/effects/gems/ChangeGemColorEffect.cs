/*
 * Recolours the targeted gems to the definition's TargetColor. GemEffect writes the copies and
 * gathers them in the result that Report queues along with the source's Id.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public sealed class ChangeGemColorEffect(
    IBattleEntity source, IReadWriteGridModel<Gem> board, ChangeGemColorEffectDefinition definition)
    : GemEffect(EffectId.ChangeGemColor, source, board)
{
    protected override Gem? Change(GridIndex cell, Gem gem) => gem.CopyWithFactionChange(definition.TargetColor);

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueChangeGemColor(Source.Id, result);
}
