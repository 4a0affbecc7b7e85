namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Lets a number of attacks on the target miss.</summary>
public sealed class DodgeTemporaryEffect : DurabilityBasedTemporaryEffect
{
    public DodgeTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(TemporaryEffectId.Dodge, target, reactionSystem)
    {
        var durability = definition.GetArg1<int>();
        durability.ThrowIfNotPositive(nameof(durability));
        Filter = new DodgeDamageFilter(durability);
    }

    public IDurableDamageFilter Filter { get; }

    public override long RemainingDurability => (long)Filter.RemainingDurability;

    protected override void OnAddedInternal() => Target.AddDamageFilter(Filter);

    protected override void OnRemovedInternal() => Target.RemoveDamageFilter(Filter);

    protected override void OnMergeInternal(ITemporaryEffect other) =>
        Filter.Merge(other.ToMergeInto<DodgeTemporaryEffect>(Id).Filter);

    protected override void AlterInternal(int alteration) => Filter.AlterDurability(alteration);
}
