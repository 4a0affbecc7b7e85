/*
 * Puts a new temporary effect on a living target and announces it as added. The base class checks
 * that the target is alive and supplies its controller; each execution then creates a separate
 * effect object.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public sealed class AddTemporaryEffect : TriggeringTemporaryEffect
{
    readonly ICombatMultiplierProvider _multiplierProvider;
    readonly AddTemporaryEffectDefinition _definition;

    public AddTemporaryEffect(
        IBattleEntity source,
        ICombatMultiplierProvider multiplierProvider,
        AddTemporaryEffectDefinition definition,
        IReactionSystem reactionSystem)
        : base(source, reactionSystem)
    {
        multiplierProvider.ThrowIfNull("");
        // Checked here so that an unknown id fails when the ability is built, not at the lookup in
        // Execute.
        TemporaryEffectKind.ThrowIfUnknown(definition.TemporaryEffectId);
        _multiplierProvider = multiplierProvider;
        _definition = definition;
    }

    protected override void Execute(
        IBattleEntity target, ITemporaryEffectController effects, IAbilityContext abilityContext)
    {
        var effect = TemporaryEffectKind.Get(_definition.TemporaryEffectId).Create(
            Source, target, _definition, _multiplierProvider, ReactionSystem);
        // Added before it is announced, so that whoever reacts meets the updated controller.
        effects.AddEffect(effect, abilityContext);
        TriggerReaction(target, effect.Id, TemporaryEffectStatus.Added);
    }
}
