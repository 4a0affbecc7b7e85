namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Makes the selectors of effect groups that aim at enemies.</summary>
public sealed class EnemySelectorFactory
{
    readonly IModelSource<EnemyBattleModel> _enemySource;
    readonly IRandomModel _randomModel;
    readonly TargetFilterFactory _targetFilterFactory = new();

    public EnemySelectorFactory(IModelSource<EnemyBattleModel> enemySource, IRandomModel randomModel)
    {
        enemySource.ThrowIfNull(nameof(enemySource));
        randomModel.ThrowIfNull(nameof(randomModel));
        _enemySource = enemySource;
        _randomModel = randomModel;
    }

    public ITargetSelector<EnemyBattleModel> CreateSelector(IBattleEntity owner, EffectGroupDefinition effectGroupDefinition)
    {
        var source = _enemySource;
        var random = _randomModel;
        var count = effectGroupDefinition.TargetCount;
        var dead = effectGroupDefinition.CanSelectDeadTargets;
        var filter = _targetFilterFactory.CreateEnemyFilters(
            effectGroupDefinition.TargetFilterPriorityExpressions, owner.GetType());
        return effectGroupDefinition.TargetSelectorId switch
        {
            TargetSelectorId.RandomEnemy => new RandomEntitySelector<EnemyBattleModel>(source, count, dead, random, filter),
            TargetSelectorId.RandomNonduplicateEnemy =>
                new RandomNonduplicateSelector<EnemyBattleModel>(source, count, dead, random, filter),
            TargetSelectorId.LowestHealthEnemy => new LowestHealthSelector<EnemyBattleModel>(source, count, dead, filter),
            TargetSelectorId.ManuallySelectedEnemy => new ManualEntitySelector(source, filter),
            TargetSelectorId.HighestHealthEnemy => new HighestHealthSelector<EnemyBattleModel>(source, count, dead, filter),
            TargetSelectorId.HighestAttackEnemy => new HighestAttackSelector<EnemyBattleModel>(source, count, dead, filter),
            TargetSelectorId.ActingEnemy => new ActingEntitySelector<EnemyBattleModel>(source, dead, filter),
            TargetSelectorId.ActionSubjectEnemy => new ActionSubjectEntitySelector<EnemyBattleModel>(source, dead, filter),
            TargetSelectorId.PreviousEffectTargetedEnemy =>
                new PreviousEffectBattleEntitySelector<EnemyBattleModel>(source, dead, filter),
            TargetSelectorId.AllEnemiesWithSourceColor =>
                new SameFactionEntitiesSelector<EnemyBattleModel>(owner, source, dead, filter),
            TargetSelectorId.RandomAlly =>
                new RandomAllySelector<EnemyBattleModel>((EnemyBattleModel)owner, source, count, dead, random, filter),
            TargetSelectorId.TargetSelf => new SelfEntitySelector<EnemyBattleModel>((EnemyBattleModel)owner, filter),
            TargetSelectorId.RandomNonduplicateAlly =>
                new RandomNonduplicateAllySelector<EnemyBattleModel>((EnemyBattleModel)owner, source, count, dead, random, filter),
            var id => throw new ArgumentException($"Can't create enemy target selector with id {id}"),
        };
    }
}
