/*
 * Base of the effects that add, alter or remove temporary effects. The public Execute skips dead
 * targets and hands the living one's controller to the protected overload, where a subclass makes
 * its change. The subclass then calls TriggerReaction itself, as only it knows whether something
 * happened.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Changes the temporary effects of a target, which others may answer.</summary>
public abstract class TriggeringTemporaryEffect : IEffect<IBattleEntity>
{
    protected TriggeringTemporaryEffect(IBattleEntity source, IReactionSystem reactionSystem)
    {
        source.ThrowIfNull("");
        reactionSystem.ThrowIfNull("");
        Source = source;
        ReactionSystem = reactionSystem;
    }

    protected IBattleEntity Source { get; }

    protected IReactionSystem ReactionSystem { get; }

    /// <summary>The dead keep their effects as they are.</summary>
    public void Execute(IBattleEntity target, IAbilityContext abilityContext)
    {
        // A living target must have a controller, since subclasses use it without a check.
        if (target.IsAlive) Execute(target, target.TemporaryEffectController!, abilityContext);
    }

    protected abstract void Execute(
        IBattleEntity target, ITemporaryEffectController effects, IAbilityContext abilityContext);

    protected void TriggerReaction(IBattleEntity actionSubject, TemporaryEffectId effectId, TemporaryEffectStatus status) =>
        ReactionSystem.AnnounceTemporaryEffect(Source, actionSubject, effectId, status);
}
