namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Builds the filter of an effect group from its rules. The first rule that any candidate satisfies decides; among those
/// fighters, rivals do not see who hides and must take who distracts them.
/// </summary>
public sealed class TargetFilterFactory : ITargetFilterFactory
{
    public ITargetFilter<EnemyBattleModel> CreateEnemyFilters(IReadOnlyList<string> expressions, Type ownerType) =>
        CreateEntityFilters(expressions, ownerType, expression => new EnemyExpressionFilter(expression));

    public ITargetFilter<CharacterBattleModel> CreateCharacterFilters(IReadOnlyList<string> expressions, Type ownerType) =>
        CreateEntityFilters(expressions, ownerType, expression => new EntityExpressionFilter<CharacterBattleModel>(expression));

    public ITargetFilter<GridIndex> CreateGemFilters(IReadOnlyGridModel<Gem> grid, IReadOnlyList<string> expressions)
    {
        grid.ThrowIfNull(nameof(grid));
        expressions.ThrowIfNull(nameof(expressions));
        var present = new RemovedGemFilter(grid);
        if (expressions.Count == 0)
            return present;
        return new CompositeTargetFilter<GridIndex>(
            present,
            new HighestPriorityFilter<GridIndex>([.. expressions.Select(rule => new GemExpressionFilter(grid, rule))]));
    }

    static HighestPriorityFilter<TEntity> CreateEntityFilters<TEntity>(
        IReadOnlyList<string> expressions, Type ownerType, Func<string, ITargetFilter<TEntity>> createExpressionFilter)
        where TEntity : IBattleEntity
    {
        expressions.ThrowIfNull(nameof(expressions));
        ownerType.ThrowIfNull(nameof(ownerType));
        IEnumerable<ITargetFilter<TEntity>> rules =
            expressions.Count > 0 ? expressions.Select(createExpressionFilter) : [new NoopTargetFilter<TEntity>()];
        return new HighestPriorityFilter<TEntity>(
        [
            .. rules.Select(rule => new FallbackCompositeFilter<TEntity>(
                rule, new HideTargetFilter<TEntity>(ownerType), new DistractTargetFilter<TEntity>(ownerType))),
        ]);
    }
}
