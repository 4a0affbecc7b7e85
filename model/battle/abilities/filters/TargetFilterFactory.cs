namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Builds the filter of an effect group from its rules. The first rule that any candidate satisfies decides; among those
/// fighters, rivals do not see who hides and must take who distracts them.
/// </summary>
public sealed class TargetFilterFactory : ITargetFilterFactory
{
    /// <summary>Most groups have no rules. A filter remembers no more than the last choice, so all of them can share one.</summary>
    readonly Dictionary<(Type Owner, Type Target), object> _withoutRules = [];

    public ITargetFilter<EnemyBattleModel> CreateEnemyFilters(IReadOnlyList<string> expressions, Type ownerType) =>
        CreateEntityFilters(expressions, ownerType, expression => new EnemyExpressionFilter(expression));

    public ITargetFilter<CharacterBattleModel> CreateCharacterFilters(IReadOnlyList<string> expressions, Type ownerType) =>
        CreateEntityFilters(expressions, ownerType, expression => new EntityExpressionFilter<CharacterBattleModel>(expression));

    public ITargetFilter<GridIndex> CreateGemFilters(IReadOnlyGridModel<Gem> grid, IReadOnlyList<string> expressions)
    {
        grid.ThrowIfNull(nameof(grid));
        expressions.ThrowIfNull(nameof(expressions));
        var present = new RemovedGemFilter(grid);
        if (expressions.Count == 0) return present;
        return new CompositeTargetFilter<GridIndex>(
            present,
            new HighestPriorityFilter<GridIndex>([.. expressions.Select(rule => new GemExpressionFilter(grid, rule))]));
    }

    HighestPriorityFilter<TEntity> CreateEntityFilters<TEntity>(
        IReadOnlyList<string> expressions, Type ownerType, Func<string, ITargetFilter<TEntity>> createExpressionFilter)
        where TEntity : IBattleEntity
    {
        expressions.ThrowIfNull(nameof(expressions));
        ownerType.ThrowIfNull(nameof(ownerType));
        if (expressions.Count > 0) return CreateEntityFilters(expressions.Select(createExpressionFilter), ownerType);
        if (!_withoutRules.TryGetValue((ownerType, typeof(TEntity)), out var known))
            _withoutRules.Add((ownerType, typeof(TEntity)), known = CreateEntityFilters([new NoopTargetFilter<TEntity>()], ownerType));
        return (HighestPriorityFilter<TEntity>)known;
    }

    static HighestPriorityFilter<TEntity> CreateEntityFilters<TEntity>(IEnumerable<ITargetFilter<TEntity>> rules, Type ownerType)
        where TEntity : IBattleEntity => new(
    [
        .. rules.Select(rule => new FallbackCompositeFilter<TEntity>(
            rule, new HideTargetFilter<TEntity>(ownerType), new DistractTargetFilter<TEntity>(ownerType))),
    ]);
}
