namespace Corvel.Model.Battle.Enemy;

/// <summary>The enemy board as the taller figures on the screen fill it.</summary>
public interface IEnemyVisualGrid
{
    /// <summary>The places for an enemy of this width, column by column, each from the top.</summary>
    List<GridIndex> FindValidVisualIndices(int width, bool ignoreCentersOverlapping);
}
