/*
 * Resolves the player's pick against the source when the execution starts, and lists the enemies
 * that can be picked without needing an execution.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the enemy whom the player picked.</summary>
public sealed class ManualEntitySelector(IModelSource<EnemyBattleModel> source, ITargetFilter<EnemyBattleModel> filter)
    : ContextualEntitySelector<EnemyBattleModel>(source, canSelectDeadTargets: false, filter)
{
    public override IEnumerable<EnemyBattleModel> GetAllValidTargets()
    {
        // The filter sees all living enemies here, while in a draw it sees at most the picked one.
        List<EnemyBattleModel> alive = [.. Source.AliveModels()];
        return FilterHighestPriorityEntity(alive);
    }

    protected override EnemyBattleModel GetTargetFromContext(IAbilityContext abilityContext) =>
        abilityContext.SelectedTargets.GetEnemy(Source);
}
