namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Keeps damage off the target until damage has worn it out; the next update then removes it.</summary>
public abstract class DurableFilterTemporaryEffect(TemporaryEffectArguments arguments, IDurableDamageFilter filter)
    : TemporaryEffect(arguments)
{
    readonly IDurableDamageFilter _filter = filter;

    protected override long Count => (long)_filter.RemainingDurability;

    protected override void OnAddedInternal() => Target.AddDamageFilter(_filter);

    protected override void OnRemovedInternal() => Target.RemoveDamageFilter(_filter);

    /// <summary>A shield has a fraction, too, that its count does not show.</summary>
    protected override void TakeOver(TemporaryEffect other) => _filter.Merge(((DurableFilterTemporaryEffect)other)._filter);

    protected override void AlterCount(int alteration) => _filter.AlterDurability(alteration);
}
