namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.Selector;
using Corvel.Model.Battle.Enemy;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Battle.Match3;
using Corvel.Model.Battle.Match3.Generic;

/// <summary>What the player picked for an ability: a gem's cell, an enemy's index on its board, or nothing.</summary>
public readonly record struct ManualTargetSelection
{
    public ManualTargetSelection(GridIndex gridIndex) => GridIndex = gridIndex;

    public ManualTargetSelection(int entityIndex)
    {
        entityIndex.ThrowIfNegative(nameof(entityIndex));
        EntityIndex = entityIndex;
    }

    public GridIndex? GridIndex { get; }

    public int? EntityIndex { get; }

    /// <summary>Refuses a selection that a selector of this kind could not turn into a target.</summary>
    public void ThrowIfInvalid(
        ManualSelectorType kind, IModelSource<EnemyBattleModel> enemies, IReadOnlyGridModel<Gem> gems)
    {
        if (kind == ManualSelectorType.Enemy)
        {
            EntityIndex.ThrowIfNull("");
            enemies.Models.ThrowIfOutOfBounds(EntityIndex.Value);
            if (!enemies.Models[EntityIndex.Value].IsAlive)
                throw new InvalidOperationException("Manually selected entity is not alive!");
        }
        else if (kind == ManualSelectorType.Gem)
        {
            GridIndex.ThrowIfNull("");
            if (!gems.IsIndexValid(GridIndex.Value))
                throw new IndexOutOfRangeException($"Manually selected grid index {GridIndex} was out of grid bounds!");
        }
    }
}
