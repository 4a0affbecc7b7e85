/*
 * Restores health to a living target, then queues the healing history and announces it. The dead
 * are skipped, since bringing them back is the task of RaiseCharacterEffect.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Heals a share of the target's maximum health.</summary>
public sealed class HealingEffect : IEffect<EntityModel>
{
    readonly HealingEffectDefinition _effectDefinition;
    readonly IReactionSystem _reactionSystem;
    readonly IBattleEntity _source;

    public HealingEffect(IBattleEntity source, HealingEffectDefinition effectDefinition, IReactionSystem reactionSystem)
    {
        source.ThrowIfNull(nameof(source));
        effectDefinition.ThrowIfInvalid();
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        _effectDefinition = effectDefinition;
        _reactionSystem = reactionSystem;
        _source = source;
    }

    public void Execute(EntityModel target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull(nameof(target));
        abilityContext.ThrowIfNull(nameof(abilityContext));
        if (!target.IsAlive) return;
        // The amount depends on the target's maximum health, not on the source or on the health
        // lost: a maximum of 200 with a multiplier of 0.25 asks for 50.
        var history = target.DoHealing(target.MaxHealth * _effectDefinition.HealingMultiplier);
        abilityContext.AnimationQueue.Enqueue(history);
        _reactionSystem.AnnounceHealing(_source, target, history);
    }
}
