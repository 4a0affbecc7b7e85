/*
 * Heals the target at each tick, queues the animation and then announces the healing to the
 * reaction system, naming the source as the healer.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Heals the target at each update, the more so the more updates are left.</summary>
public sealed class RegenTemporaryEffect(TemporaryEffectArguments arguments) : UpdateBasedTemporaryEffect(arguments)
{
    readonly FixedPoint _healthMultiplier = arguments.GetPositiveMultiplier();
    readonly IBattleEntity _source = arguments.Source;
    readonly IReactionSystem _reactionSystem = arguments.ReactionSystem;

    protected override void Tick(IAbilitySystemContext abilitySystemContext)
    {
        // With 100 maximum health and a multiplier of 0.05, 3 updates left ask for 15.
        var history = Target.DoHealing(FixedPoint.Round(Target.MaxHealth * _healthMultiplier * UpdatesLeft));
        abilitySystemContext.AnimationQueue.Enqueue(new RegenHistory(history));
        _reactionSystem.AnnounceHealing(_source, Target, history);
    }
}
