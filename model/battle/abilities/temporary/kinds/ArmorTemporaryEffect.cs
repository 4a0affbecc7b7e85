/*
 * Puts a damage filter with a negative multiplier on the target for as long as the effect lasts.
 * The constructor checks its arguments and builds the filter once; adding and removing then hand
 * that same instance to the target.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Weakens the damage that the target takes.</summary>
public sealed class ArmorTemporaryEffect : UpdateBasedTemporaryEffect
{
    readonly IDamageFilter _filter;

    public ArmorTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        // The base constructor has already run by now and has read the target and Arg1, so these
        // checks come second.
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<ArmorTemporaryEffect>(TemporaryEffectId.Armor);
        var multiplier = multiplierProvider.GetTemporaryEffectMultiplier(Id);
        // Zero or a positive multiplier would not weaken damage, so it throws before a filter
        // exists.
        multiplier.ThrowIfNotNegative(nameof(multiplier));
        _filter = new IncreaseMultiplierFilter(multiplier, DamagePipelinePhase.TargetCharacter);
    }

    protected override void OnAddedInternal() => Target.AddDamageFilter(_filter);

    protected override void OnRemovedInternal() => Target.RemoveDamageFilter(_filter);
}
