/*
 * Removes up to MaxNumberToRemove temporary effects that fit the selection criteria from a living
 * target. The controller picks them and returns their ids, and each id gets its own announcement;
 * an empty result announces nothing.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Removes temporary effects at random.</summary>
public sealed class RemoveMultipleTemporaryEffects(
    IBattleEntity source, RemoveMultipleTemporaryEffectsDefinition definition, IReactionSystem reactionSystem)
    : TriggeringTemporaryEffect(source, reactionSystem)
{
    protected override void Execute(
        IBattleEntity target, ITemporaryEffectController effects, IAbilityContext abilityContext)
    {
        var removed = effects.TryRemoveEffects(abilityContext, definition.SelectionCriteria, definition.MaxNumberToRemove);
        foreach (var id in removed)
            TriggerReaction(target, id, TemporaryEffectStatus.Removed);
    }
}
