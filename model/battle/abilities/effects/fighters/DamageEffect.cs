/*
 * Deals damage based on the source's attack to one living target. Execute has the source create
 * the damage, passes it through the ability filters, adds the ability's multiplier and lets the
 * target receive it. The outcome is queued for animation and then announced. Subclasses change
 * only CalculateMultiplier.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Hits the target with a multiple of the source's attack.</summary>
public class DamageEffect : IEffect<EntityModel>
{
    const int NoMatch = -1;

    readonly FixedPoint _sourceAttackMultiplier;
    readonly IReactionSystem _reactionSystem;

    public DamageEffect(IBattleEntity source, DamageEffectDefinition effectDefinition, IReactionSystem reactionSystem)
        : this(source, effectDefinition, effectDefinition.SourceAttackMultiplier, reactionSystem)
    {
    }

    protected DamageEffect(
        IBattleEntity source, IValidData effectDefinition, FixedPoint sourceAttackMultiplier, IReactionSystem reactionSystem)
    {
        source.ThrowIfNull(nameof(source));
        effectDefinition.ThrowIfInvalid();
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        Source = source;
        _sourceAttackMultiplier = sourceAttackMultiplier;
        _reactionSystem = reactionSystem;
    }

    protected IBattleEntity Source { get; }

    public void Execute(EntityModel target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull("");
        abilityContext.ThrowIfNull("");
        if (!target.IsAlive) return;

        var filters = abilityContext.AbilityFilters;
        var damage = filters.Apply(
            Source.CreateDamage(abilityContext.EnvironmentContext, filters, useBaseAttackIfNotAlive: false),
            DamagePipelinePhase.SourceTeam,
            DamagePipelinePhase.Environment,
            DamagePipelinePhase.TargetTeam);
        // The value is added, not multiplied, hence the minus one in CalculateMultiplier: a source
        // multiplier of 1.5 adds 0.5, which takes an entry from 1 to 1.5. It comes after the three
        // filter phases, so those see the entries without it.
        var multiplier = CalculateMultiplier(target);
        for (var i = 0; i < damage.DamageEntries.Count; i++)
            damage.DamageEntries[i].BaseMultiplier += multiplier;

        var attackHistory = target.ReceiveDamage(damage, filters, NoMatch);
        var result = new EntityAttackResult(Source.LocalId, attackHistory);
        // EntityEffectGroup stores the target after an effect and GridEffectGroup sets it to null,
        // so a hit that follows a change of gems is marked as first again.
        if (abilityContext.PreviousBattleEntityTarget is null) result.MarkAsFirstDamageTarget();
        abilityContext.AnimationQueue.Enqueue(result);
        _reactionSystem.AnnounceDamage(Source, target, attackHistory);
    }

    /// <summary>What the ability adds to the multiplier of every damage entry.</summary>
    protected virtual FixedPoint CalculateMultiplier(IBattleEntity target) => _sourceAttackMultiplier - 1;
}
