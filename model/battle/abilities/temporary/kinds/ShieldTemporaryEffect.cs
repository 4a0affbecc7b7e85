namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Absorbs a share of a stat's worth of damage.</summary>
public sealed class ShieldTemporaryEffect : DurabilityBasedTemporaryEffect
{
    public ShieldTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(TemporaryEffectId.Shield, target, reactionSystem)
    {
        source.ThrowIfNull("effectSource");
        target.ThrowIfNull("effectTarget");
        Filter = new ShieldDamageFilter(CalculateDurability(source, target, definition));
    }

    public IDurableDamageFilter Filter { get; }

    public override long RemainingDurability => (long)Filter.RemainingDurability;

    protected override void OnAddedInternal() => Target.AddDamageFilter(Filter);

    protected override void OnRemovedInternal() => Target.RemoveDamageFilter(Filter);

    protected override void OnMergeInternal(ITemporaryEffect other) =>
        Filter.Merge(other.ToMergeInto<ShieldTemporaryEffect>(Id).Filter);

    protected override void AlterInternal(int alteration) => Filter.AlterDurability(alteration);

    static FixedPoint CalculateDurability(
        IBattleEntity source, IBattleEntity target, AddTemporaryEffectDefinition definition)
    {
        var statMultiplier = definition.GetArg1<FixedPoint>();
        statMultiplier.ThrowIfNotPositive(nameof(statMultiplier));
        var entity = definition.GetArg3<EntityStatSource>() == EntityStatSource.EffectTarget ? target : source;
        return entity.GetBattleEntityStat(definition.GetArg2<EntityStat>()) * statMultiplier;
    }
}
