namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Effects on characters or on enemies.</summary>
public sealed class EntityEffectGroup<TEntity>(
    IBattleEntity source,
    EffectGroupDefinition definition,
    EffectGroupConditions conditions,
    ITargetSelector<TEntity> targetSelector,
    IEffect<TEntity>[] effects)
    : EffectGroup<TEntity>(source, definition, conditions, targetSelector, effects)
    where TEntity : EntityModel
{
    /// <summary>Lets the screen lead the eye from a special gem, or from an enemy, to whom it aims at.</summary>
    protected override void OnTargetSelected(TEntity model, IAbilityContext context)
    {
        if (Source is GemAbilityOwner)
        {
            var carrier = context.GemGrid.FindGemWithAbilityOwnerLocalId(Source.LocalId);
            context.AnimationQueue.Enqueue(new GemAbilityImpactReceipt(carrier.Gem, carrier.GridIndex, model.LocalId));
        }
        if (Source is EnemyBattleModel && model is CharacterBattleModel)
            context.AnimationQueue.Enqueue(new EnemyToCharacterEffectTargetedReceipt(Source.LocalId, model.LocalId));
    }

    protected override void OnEffectExecuted(TEntity model, IAbilityContext context)
    {
        context.PreviousBattleEntityTarget = model;
        context.PreviousGridEntityTarget = GridGem.InvalidGridGem;
    }
}
