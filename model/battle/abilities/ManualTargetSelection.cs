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

    public GridIndex? GridIndex { get; }

    public int? EntityIndex { get; }
}
