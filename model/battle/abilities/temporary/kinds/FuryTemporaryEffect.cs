namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Makes an enemy repeat its basic ability.</summary>
public sealed class FuryTemporaryEffect : UnlimitedTemporaryEffect<EnemyBattleModel>
{
    int _repetitionCountAlteration;

    public FuryTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(TemporaryEffectId.Fury, RequireEnemy(target), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<FuryTemporaryEffect>(TemporaryEffectId.Fury);
        var repetitionCountAlteration = definition.GetArg1<int>();
        repetitionCountAlteration.ThrowIfNotPositive(nameof(repetitionCountAlteration));
        _repetitionCountAlteration = repetitionCountAlteration;
    }

    public override FixedPoint DisplayValue => _repetitionCountAlteration;

    protected override void OnAddedInternal() => Target.AlterBasicAbilityRepetitionCount(_repetitionCountAlteration);

    protected override void OnRemovedInternal() => Target.AlterBasicAbilityRepetitionCount(-_repetitionCountAlteration);

    protected override void OnMergeInternal(ITemporaryEffect other) =>
        ChangeRepetitions(other.ToMergeInto<FuryTemporaryEffect>(Id)._repetitionCountAlteration);

    protected override bool OnAlteredInternal(int alteration)
    {
        if (_repetitionCountAlteration + alteration <= 0)
            return true;
        ChangeRepetitions(alteration);
        return false;
    }

    void ChangeRepetitions(int alteration)
    {
        Target.AlterBasicAbilityRepetitionCount(alteration);
        _repetitionCountAlteration += alteration;
    }

    static EnemyBattleModel RequireEnemy(IBattleEntity target)
    {
        target.ThrowIfNull(nameof(target));
        return target as EnemyBattleModel ?? throw new InvalidOperationException(
            $"TemporaryEffect {TemporaryEffectId.Fury} can only be applied to enemies, "
            + $"tried to apply to id {target.Id} of type {target.GetType().Name}");
    }
}
