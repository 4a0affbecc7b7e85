namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Hits harder for every stack of a temporary effect on the source or on the target.</summary>
public sealed class DamageWithBonusPerTemporaryStackEffect(
    IBattleEntity source, DamageWithBonusPerTemporaryStackEffectDefinition definition, IReactionSystem reactionSystem)
    : DamageEffect(source, definition, definition.SourceAttackMultiplier, reactionSystem)
{
    protected override FixedPoint CalculateMultiplier(IBattleEntity target)
    {
        var subject = definition.BonusSubjectIsSource ? Source : target;
        var stacks = subject.TemporaryEffectController?.GetTemporaryEffectStacks(definition.BonusTemporaryEffectId) ?? 0;
        return base.CalculateMultiplier(target) + stacks * definition.BonusAttackMultiplier;
    }
}
