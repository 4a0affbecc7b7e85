namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Keeps the abilities of rivals off the target.</summary>
public sealed class HideTemporaryEffect : UpdateBasedTemporaryEffect
{
    public HideTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<HideTemporaryEffect>(TemporaryEffectId.Hide);
    }

    protected override void OnAddedInternal() => Target.IsHiding = true;

    protected override void OnRemovedInternal() => Target.IsHiding = false;
}
