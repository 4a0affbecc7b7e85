namespace Corvel.Battle.HUD;

/// <summary>What the battle needs of the bars above an enemy.</summary>
public interface IEnemyHud
{
    IEnemyActionTimer EnemyActionTimer { get; }

    /// <summary>Lifts the area that answers touches.</summary>
    void SetInputSortingLayer(string sortingLayer, int sortingOrderOffset);

    void ResetInputSortingLayer();
}
