/*
 * Puts a stat filter with a positive multiplier on the target's attack for as long as the effect
 * lasts. The constructor checks its arguments and builds the filter once; adding and removing both
 * use that instance.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Raises the attack of the target.</summary>
public sealed class BraveryTemporaryEffect : UpdateBasedTemporaryEffect
{
    readonly IEntityStatFilter _filter;

    public BraveryTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        // Runs after the base constructor, which has already been given the target and Arg1.
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<BraveryTemporaryEffect>(TemporaryEffectId.Bravery);
        var multiplier = multiplierProvider.GetTemporaryEffectMultiplier(Id);
        // Zero or a negative multiplier would not raise attack, so it throws before a filter
        // exists.
        multiplier.ThrowIfNotPositive(nameof(multiplier));
        _filter = new EntityStatFilter(EntityStat.Attack, multiplier);
    }

    protected override void OnAddedInternal() => Target.AddStatFilter(_filter);

    protected override void OnRemovedInternal() => Target.RemoveStatFilter(_filter);
}
