/*
 * Holds the id-to-selector mapping that CharacterSelectorFactory and EnemySelectorFactory fall
 * back on. Ids come in pairs, one for enemies and one for characters, that build the same
 * selector; which kind is drawn follows from TEntity and the source the caller passes, not from
 * the id. An id without an arm throws an ArgumentException.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Makes the selectors that suit characters and enemies alike.</summary>
static class EntitySelectorFactory
{
    /// <summary>
    /// For the ally and self selectors the owner is cast to TEntity, so it must be of the kind
    /// being drawn: an enemy owner with a character source throws an InvalidCastException. The
    /// other arms accept an owner of either kind.
    /// </summary>
    public static ITargetSelector<TEntity> CreateSelector<TEntity>(
        IBattleEntity owner,
        EffectGroupDefinition group,
        IModelSource<TEntity> source,
        IRandomModel random,
        ITargetFilter<TEntity> filter)
        where TEntity : class, IBattleEntity
    {
        var count = group.TargetCount;
        var dead = group.CanSelectDeadTargets;
        // The stat selectors differ only in their key. Lowest health passes the fraction as it is
        // and the highest variants negate theirs, so the smallest key is the preferred one:
        // attacks of 10 and 25 become -10 and -25, and 25 comes first.
        return group.TargetSelectorId switch
        {
            TargetSelectorId.RandomAlly => new RandomAllySelector<TEntity>((TEntity)owner, source, count, dead, random, filter),
            TargetSelectorId.RandomNonduplicateAlly =>
                new RandomNonduplicateAllySelector<TEntity>((TEntity)owner, source, count, dead, random, filter),
            TargetSelectorId.TargetSelf => new SelfEntitySelector<TEntity>((TEntity)owner, filter),
            TargetSelectorId.RandomEnemy or TargetSelectorId.RandomCharacter =>
                new RandomEntitySelector<TEntity>(source, count, dead, random, filter),
            TargetSelectorId.RandomNonduplicateEnemy or TargetSelectorId.RandomNonduplicateCharacter =>
                new RandomNonduplicateSelector<TEntity>(source, count, dead, random, filter),
            TargetSelectorId.LowestHealthEnemy or TargetSelectorId.LowestHealthCharacter =>
                new StatBasedSelector<TEntity>(source, count, dead, filter, HealthFraction),
            TargetSelectorId.HighestHealthEnemy or TargetSelectorId.HighestHealthCharacter =>
                new StatBasedSelector<TEntity>(source, count, dead, filter, entity => -HealthFraction(entity)),
            TargetSelectorId.HighestAttackEnemy or TargetSelectorId.HighestAttackCharacter =>
                new StatBasedSelector<TEntity>(source, count, dead, filter, entity => -entity.CurrentAttack),
            TargetSelectorId.ActingEnemy or TargetSelectorId.ActingCharacter =>
                new ActingEntitySelector<TEntity>(source, dead, filter),
            TargetSelectorId.ActionSubjectEnemy or TargetSelectorId.ActionSubjectCharacter =>
                new ActionSubjectEntitySelector<TEntity>(source, dead, filter),
            TargetSelectorId.PreviousEffectTargetedEnemy or TargetSelectorId.PreviousEffectTargetedCharacter =>
                new PreviousEffectBattleEntitySelector<TEntity>(source, dead, filter),
            TargetSelectorId.AllEnemiesWithSourceColor or TargetSelectorId.AllCharactersWithSourceColor =>
                new SameFactionEntitiesSelector<TEntity>(owner, source, dead, filter),
            var id => throw new ArgumentException($"Can't create target selector with id {id}"),
        };
    }

    /// <summary>
    /// Health is ranked as a share of the entity's own maximum, so 50 of 100 counts as lower than
    /// 30 of 40.
    /// </summary>
    static FixedPoint HealthFraction(IBattleEntity entity) => entity.CurrentHealth / entity.MaxHealth;
}
