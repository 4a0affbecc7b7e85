/*
 * Weakens a target by keeping a filter with a negative multiplier on its attack stat while the
 * effect is on it; the base class counts down the updates.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Lowers the attack of the target.</summary>
public sealed class WeaknessTemporaryEffect : UpdateBasedTemporaryEffect
{
    readonly IEntityStatFilter _filter;

    public WeaknessTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<WeaknessTemporaryEffect>(TemporaryEffectId.Weakness);
        var multiplier = multiplierProvider.GetTemporaryEffectMultiplier(Id);
        // A zero or positive multiplier would not lower the attack, so it is refused before a
        // filter is built from it.
        multiplier.ThrowIfNotNegative(nameof(multiplier));
        // This one instance is both added and later removed, so it has to be kept for the whole
        // life of the effect.
        _filter = new EntityStatFilter(EntityStat.Attack, multiplier);
    }

    protected override void OnAddedInternal() => Target.AddStatFilter(_filter);

    protected override void OnRemovedInternal() => Target.RemoveStatFilter(_filter);
}
