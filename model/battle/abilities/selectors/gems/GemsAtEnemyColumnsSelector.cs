namespace Corvel.Model.Battle.Ability.Selector;

using static Corvel.Model.Battle.Ability.TargetSelectorsDataTypes;

/// <summary>Draws gems in the columns below the enemy that owns the ability.</summary>
public sealed class GemsAtEnemyColumnsSelector : ManualSelectorBase
{
    readonly IBattleEntity _sourceEntity;
    readonly ColumnsSelectionType _selectionType;
    readonly int[] _rows;
    readonly int _targetCount;
    readonly IRandomModel _randomModel;

    /// <param name="rows">The gems to take in each column.</param>
    /// <param name="targetCount">The number of columns.</param>
    public GemsAtEnemyColumnsSelector(
        IBattleEntity sourceEntity,
        ColumnsSelectionType selectionType,
        int[] rows,
        int targetCount,
        IRandomModel randomModel,
        IReadOnlyGridModel<Gem> sourceGrid,
        ITargetFilter<GridIndex> filter)
        : base(sourceGrid, filter)
    {
        sourceEntity.ThrowIfNull(nameof(sourceEntity));
        rows.ThrowIfNull(nameof(rows));
        targetCount.ThrowIfNotPositive(nameof(targetCount));
        randomModel.ThrowIfNull(nameof(randomModel));
        rows.Length.ThrowIfMoreThan(sourceGrid.Rows, "");
        targetCount.ThrowIfMoreThan(sourceGrid.Columns, "");
        _sourceEntity = sourceEntity;
        _selectionType = selectionType;
        _rows = rows;
        _targetCount = targetCount;
        _randomModel = randomModel;
    }

    protected override List<GridIndex> SelectCells(IAbilityContext abilityContext)
    {
        var enemyBattleModel = _sourceEntity as EnemyBattleModel;
        enemyBattleModel.ThrowIfNull(nameof(enemyBattleModel));

        var cells = new List<GridIndex>();
        foreach (var column in ChooseColumns(enemyBattleModel))
        {
            foreach (var row in _rows)
                cells.Add(new GridIndex(row, column));
        }
        ThrowIfOutOfBounds(cells);
        return Filter(cells);
    }

    List<int> ChooseColumns(EnemyBattleModel enemy)
    {
        var columns = TargetSelectorsHelper.GetColumnsUnderEnemy(enemy);
        var count = System.Math.Min(_targetCount, columns.Count);
        return _selectionType switch
        {
            ColumnsSelectionType.All => columns[..count],
            ColumnsSelectionType.Random => DrawColumns(columns, count),
            ColumnsSelectionType.Center => ColumnsFromCenter(enemy, columns)[..count],
            _ => [],
        };
    }

    List<int> DrawColumns(List<int> columns, int count)
    {
        var drawn = new List<int>(count);
        while (drawn.Count < count)
            drawn.Add(_randomModel.GetRandomElement(columns, remove: true));
        return drawn;
    }

    /// <summary>Of two columns in the middle the outer one comes first, on both halves of the board.</summary>
    List<int> ColumnsFromCenter(EnemyBattleModel enemy, List<int> columns)
    {
        // The enemy board has two columns for each of the gems, so this tests whether the enemy stands in its right half.
        if (enemy.ColumnPosition + (enemy.Width - 1) / 2 >= Source.Columns) columns.Reverse();
        return TargetSelectorsHelper.FromCenterOut(columns);
    }
}
