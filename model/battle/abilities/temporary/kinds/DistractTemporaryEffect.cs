namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Draws the abilities of rivals to the target.</summary>
public sealed class DistractTemporaryEffect : UpdateBasedTemporaryEffect
{
    public DistractTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<DistractTemporaryEffect>(TemporaryEffectId.Distract);
    }

    protected override void OnAddedInternal() => Target.IsDistracting = true;

    protected override void OnRemovedInternal() => Target.IsDistracting = false;
}
