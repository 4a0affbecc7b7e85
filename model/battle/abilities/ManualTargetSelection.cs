namespace Corvel.Model.Battle.Ability;

/// <summary>What the player picked for an ability: a gem's cell, an enemy's index on its board, or nothing.</summary>
public readonly record struct ManualTargetSelection
{
    public ManualTargetSelection(GridIndex gridIndex) => GridIndex = gridIndex;

    public ManualTargetSelection(int entityIndex)
    {
        entityIndex.ThrowIfNegative(nameof(entityIndex));
        EntityIndex = entityIndex;
    }

    public GridIndex? GridIndex { get; init; }

    public int? EntityIndex { get; init; }

    /// <summary>Refuses a selection that a selector of this kind could not turn into a target.</summary>
    public void ThrowIfInvalid(
        ManualSelectorType kind, IModelSource<EnemyBattleModel> enemies, IReadOnlyGridModel<Gem> gems)
    {
        if (kind == ManualSelectorType.Enemy)
            GetEnemy(enemies);
        else if (kind == ManualSelectorType.Gem)
            GetCell(gems);
    }

    /// <summary>The picked enemy, who must be alive.</summary>
    public EnemyBattleModel GetEnemy(IModelSource<EnemyBattleModel> enemies)
    {
        EntityIndex.ThrowIfNull("");
        enemies.Models.ThrowIfOutOfBounds(EntityIndex.Value);
        var enemy = enemies.Models[EntityIndex.Value];
        return enemy.IsAlive ? enemy : throw new InvalidOperationException("Manually selected entity is not alive!");
    }

    /// <summary>The picked cell, which must be on the board.</summary>
    public GridIndex GetCell(IReadOnlyGridModel<Gem> gems)
    {
        GridIndex.ThrowIfNull("");
        return gems.IsIndexValid(GridIndex.Value)
            ? GridIndex.Value
            : throw new IndexOutOfRangeException($"Manually selected grid index {GridIndex} was out of grid bounds!");
    }
}
