/*
 * Puts one damage filter on the target and later takes the same instance off. The multiplier comes
 * ready from the caller, and its sign sets the direction.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Strengthens or weakens the damage that the target takes.</summary>
public class DamageTakenTemporaryEffect(TemporaryEffectArguments arguments, FixedPoint multiplier)
    : UpdateBasedTemporaryEffect(arguments)
{
    readonly IncreaseMultiplierFilter _filter = new(multiplier, DamagePipelinePhase.TargetCharacter);

    protected override void OnAddedInternal() => Target.AddDamageFilter(_filter);

    protected override void OnRemovedInternal() => Target.RemoveDamageFilter(_filter);
}
