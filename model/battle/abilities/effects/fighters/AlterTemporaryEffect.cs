/*
 * Changes a temporary effect that the target already has, and announces it only if the change
 * ended it. The base class leaves out dead targets before this code runs.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Lengthens a temporary effect or shortens it, perhaps to its end.</summary>
public sealed class AlterTemporaryEffect : TriggeringTemporaryEffect
{
    /// <summary>As an alteration, once: the same object serves every execution.</summary>
    readonly ITemporaryEffectAlteration _definition;

    public AlterTemporaryEffect(
        IBattleEntity source, AlterTemporaryEffectDefinition definition, IReactionSystem reactionSystem)
        : base(source, reactionSystem)
    {
        // An alteration of zero would change nothing, so it is refused as a mistake in the
        // definition.
        if (definition.AlterationValue == 0)
        {
            throw new ArgumentException(
                $"{definition.TemporaryEffectId} {nameof(definition.AlterationValue)} must be different than zero");
        }
        TemporaryEffectKind.ThrowIfUnknown(definition.TemporaryEffectId);
        _definition = definition;
    }

    protected override void Execute(
        IBattleEntity target, ITemporaryEffectController effects, IAbilityContext abilityContext)
    {
        // AlterEffect is called only when the effect is present, and its true result means that
        // the effect is gone.
        if (effects.HasTemporaryEffect(_definition.TemporaryEffectId) && effects.AlterEffect(_definition, abilityContext))
            TriggerReaction(target, _definition.TemporaryEffectId, TemporaryEffectStatus.Removed);
    }
}
