namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>What an ability gives to the temporary effect that it puts on somebody.</summary>
public readonly record struct TemporaryEffectArguments(
    IBattleEntity Source,
    IBattleEntity Target,
    AddTemporaryEffectDefinition Definition,
    ICombatMultiplierProvider MultiplierProvider,
    IReactionSystem ReactionSystem)
{
    public TemporaryEffectId Id => Definition.TemporaryEffectId;

    /// <summary>The first argument where it counts something; never less than one.</summary>
    public int GetCount(string name)
    {
        var count = Definition.GetArg1<int>();
        count.ThrowIfNotPositive(name);
        return count;
    }

    /// <summary>The number of effects that strengthen something.</summary>
    public FixedPoint GetPositiveMultiplier()
    {
        var multiplier = MultiplierProvider.GetTemporaryEffectMultiplier(Id);
        multiplier.ThrowIfNotPositive(nameof(multiplier));
        return multiplier;
    }

    /// <summary>The number of effects that weaken something.</summary>
    public FixedPoint GetNegativeMultiplier()
    {
        var multiplier = MultiplierProvider.GetTemporaryEffectMultiplier(Id);
        multiplier.ThrowIfNotNegative(nameof(multiplier));
        return multiplier;
    }
}
