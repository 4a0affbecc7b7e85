/*
 * Shifts an enemy's action timer by the amount in the definition. The enemy applies the change and
 * returns a receipt, which goes first to the animation queue and then to the reaction system.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Delays or hastens an enemy's next attack.</summary>
public sealed class AlterActionTimerEffect : IEffect<EnemyBattleModel>
{
    readonly AlterActionTimerEffectDefinition _effectDefinition;
    readonly IReactionSystem _reactionSystem;
    readonly IBattleEntity _source;

    public AlterActionTimerEffect(
        IBattleEntity source, AlterActionTimerEffectDefinition effectDefinition, IReactionSystem reactionSystem)
    {
        source.ThrowIfNull("");
        reactionSystem.ThrowIfNull("");
        _effectDefinition = effectDefinition;
        _reactionSystem = reactionSystem;
        _source = source;
    }

    public void Execute(EnemyBattleModel target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull("");
        abilityContext.ThrowIfNull("");
        // A dead enemy, or one that can't attack, has no attack to shift: its timer stays, and
        // nothing is shown or announced.
        if (!target.IsAlive || !target.CanAttack) return;
        var receipt = target.AlterActionTimer(_effectDefinition.AbsoluteActionTimerAlteration);
        abilityContext.AnimationQueue.Enqueue(receipt);
        _reactionSystem.AnnounceActionTimer(_source, target, receipt);
    }
}
