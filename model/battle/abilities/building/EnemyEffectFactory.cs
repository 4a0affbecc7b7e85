/*
 * Turns an effect group definition into a group that selects enemies and runs its effects on them.
 * CreateEffectGroup pairs a selector with one effect per definition, in the order of the
 * definitions. Because the effects are built at once, an unknown id fails here and not in the
 * middle of an ability.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Builds the effect groups that aim at enemies.</summary>
sealed class EnemyEffectFactory(
    IReadWriteEnemyGrid enemySource,
    IBattleConfig battleConfig,
    IReactionSystem reactionSystem,
    EffectGroupConditions conditions)
{
    readonly EnemySelectorFactory _enemySelectorFactory = new(enemySource, battleConfig.RandomModel);

    public IEffectGroup CreateEffectGroup(IBattleEntity source, EffectGroupDefinition definition) => new EntityEffectGroup<EnemyBattleModel>(
        source,
        definition,
        conditions,
        _enemySelectorFactory.CreateSelector(source, definition),
        [.. definition.EffectDefinitions.Select(effect => CreateEffect(source, effect))]);

    /// <summary>
    /// The first arm relies on the order of the EffectId values: the shared effects must lie at or
    /// below DefeatEntity, the enemy-only ones above it. A shared id placed higher would end in the
    /// exception.
    /// </summary>
    IEffect<EnemyBattleModel> CreateEffect(IBattleEntity source, EffectDefinition definition) => definition.EffectId switch
    {
        <= EffectId.DefeatEntity =>
            EffectInstanceFactory.CreateEntityEffect(definition, source, reactionSystem, battleConfig),
        EffectId.SummonEnemy => new SummonEnemyEffect(
            source,
            enemySource,
            battleConfig.EnemyProvider,
            definition.Deserialize<SummonEnemyEffectDefinition>(),
            battleConfig.RandomModel,
            reactionSystem),
        EffectId.AlterActionTimer => new AlterActionTimerEffect(
            source, definition.Deserialize<AlterActionTimerEffectDefinition>(), reactionSystem),
        _ => throw new ArgumentException($"Can't create enemy effect with id {definition.EffectId}"),
    };
}
