namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Hurts the target at each update, the more so the more updates are left.</summary>
public sealed class PoisonTemporaryEffect : UpdateBasedTemporaryEffect
{
    const string PerStackDamageIncrementKey = "PerStackDamageIncrement";

    readonly FixedPoint _perStackDamageIncrement;
    readonly TemporaryEffectDamageTierHelper _damageTierHelper;

    public PoisonTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<PoisonTemporaryEffect>(TemporaryEffectId.Poison);
        _damageTierHelper = new TemporaryEffectDamageTierHelper(multiplierProvider, Id);
        _perStackDamageIncrement =
            multiplierProvider.GetTemporaryEffectVariable<FixedPoint>(Id, PerStackDamageIncrementKey);
    }

    protected override void OnUpdateInternal(IAbilitySystemContext abilitySystemContext)
    {
        var damage = Target.MaxHealth * _damageTierHelper.GetHighestTierMultiplierForTags(Target.Tags)
            * (1 + _perStackDamageIncrement * (UpdatesLeft - 1));
        var history = Target.ReceiveTrueDamage(FixedPoint.Round(damage));
        abilitySystemContext.AnimationQueue.Enqueue(new PoisonDamageResult(history));
    }
}
