/*
 * Deals true damage to the target at each tick, from its maximum health, a tier multiplier chosen
 * by its tags and the updates left.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Hurts the target at each update, the more so the more updates are left.</summary>
public sealed class PoisonTemporaryEffect(TemporaryEffectArguments arguments) : UpdateBasedTemporaryEffect(arguments)
{
    readonly TemporaryEffectDamageTierHelper _damageTierHelper = new(arguments.MultiplierProvider, arguments.Id);
    readonly FixedPoint _perStackDamageIncrement =
        arguments.MultiplierProvider.GetTemporaryEffectVariable<FixedPoint>(arguments.Id, "PerStackDamageIncrement");

    protected override void Tick(IAbilitySystemContext abilitySystemContext)
    {
        // The last update has no bonus. With 100 health, multiplier 0.1 and increment 0.5, 3
        // updates left give 100 * 0.1 * (1 + 0.5 * 2) = 20, and 1 left gives 10.
        var damage = Target.MaxHealth * _damageTierHelper.GetHighestTierMultiplierForTags(Target.Tags)
            * (1 + _perStackDamageIncrement * (UpdatesLeft - 1));
        var history = Target.ReceiveTrueDamage(FixedPoint.Round(damage));
        abilitySystemContext.AnimationQueue.Enqueue(new PoisonDamageResult(history));
    }
}
