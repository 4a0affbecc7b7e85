/*
 * Removes one given temporary effect from a living target and announces the removal.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public sealed class RemoveSpecificTemporaryEffect(
    IBattleEntity source, RemoveSpecificTemporaryEffectDefinition definition, IReactionSystem reactionSystem)
    : TriggeringTemporaryEffect(source, reactionSystem)
{
    protected override void Execute(
        IBattleEntity target, ITemporaryEffectController effects, IAbilityContext abilityContext)
    {
        var id = definition.TemporaryEffectId;
        // A target without the effect is a normal case and ends quietly. Failing to remove an
        // effect that is present means a broken state, so that throws and no removal is announced.
        if (!effects.HasTemporaryEffect(id)) return;
        if (!effects.TryRemoveEffect(abilityContext, id))
        {
            throw new InvalidOperationException(
                $"Temporary effect with id {id} could not be removed from entity {target.LocalId}.");
        }
        TriggerReaction(target, id, TemporaryEffectStatus.Removed);
    }
}
