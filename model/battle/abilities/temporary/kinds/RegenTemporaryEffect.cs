namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Heals the target at each update, the more so the more updates are left.</summary>
public sealed class RegenTemporaryEffect : UpdateBasedTemporaryEffect
{
    readonly FixedPoint _healthMultiplier;
    readonly IBattleEntity _source;

    public RegenTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<RegenTemporaryEffect>(TemporaryEffectId.Regen);
        _healthMultiplier = multiplierProvider.GetTemporaryEffectMultiplier(Id);
        _healthMultiplier.ThrowIfNotPositive("multiplier");
        _source = source;
    }

    protected override void OnUpdateInternal(IAbilitySystemContext abilitySystemContext)
    {
        var history = Target.DoHealing(FixedPoint.Round(Target.MaxHealth * _healthMultiplier * UpdatesLeft));
        abilitySystemContext.AnimationQueue.Enqueue(new RegenHistory(history));
        ReactionSystem.AnnounceHealing(_source, Target, history);
    }
}
