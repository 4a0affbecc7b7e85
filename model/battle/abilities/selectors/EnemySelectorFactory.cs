/*
 * Turns an effect group's definition into a selector that draws from the enemy source, keeping
 * only the manual pick for itself and leaving all other ids to EntitySelectorFactory.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Makes the selectors of effect groups that aim at enemies.</summary>
public sealed class EnemySelectorFactory(IModelSource<EnemyBattleModel> enemySource, IRandomModel randomModel)
{
    readonly TargetFilterFactory _targetFilterFactory = new();

    public ITargetSelector<EnemyBattleModel> CreateSelector(IBattleEntity owner, EffectGroupDefinition group)
    {
        var filter = _targetFilterFactory.CreateEnemyFilters(group.TargetFilterPriorityExpressions, owner.GetType());
        // EntitySelectorFactory throws for the manual id, so it has to be caught here. The manual
        // selector gets no count.
        return group.TargetSelectorId == TargetSelectorId.ManuallySelectedEnemy
            ? new ManualEntitySelector(enemySource, filter)
            : EntitySelectorFactory.CreateSelector(owner, group, enemySource, randomModel, filter);
    }
}
