/*
 * Defeats a living target directly, without any damage calculation, and queues the receipt; a
 * target already dead is left alone and adds nothing to the queue.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Kills the target whatever protects it.</summary>
public sealed class DefeatEntityEffect : IEffect<IBattleEntity>
{
    public void Execute(IBattleEntity target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull(nameof(target));
        abilityContext.ThrowIfNull(nameof(abilityContext));
        if (target.IsAlive) abilityContext.AnimationQueue.Enqueue(target.DefeatEntity());
    }
}
