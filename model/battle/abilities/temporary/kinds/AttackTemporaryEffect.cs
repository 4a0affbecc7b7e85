/*
 * Puts one attack filter on the target and later takes the same instance off. The sign of the
 * multiplier passed in decides whether attack rises or falls.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Raises or lowers the attack of the target.</summary>
public sealed class AttackTemporaryEffect(TemporaryEffectArguments arguments, FixedPoint multiplier)
    : UpdateBasedTemporaryEffect(arguments)
{
    readonly EntityStatFilter _filter = new(EntityStat.Attack, multiplier);

    protected override void OnAddedInternal() => Target.AddStatFilter(_filter);

    protected override void OnRemovedInternal() => Target.RemoveStatFilter(_filter);
}
