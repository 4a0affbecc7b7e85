namespace Corvel.Tutorial;

/// <summary>Waits until no foe of a kind stands any more.</summary>
public sealed class WaitForEnemyDefeated : WaitForTurnAnimated
{
    protected override bool IsReached() => Battle!.EnemyGrid.Models.All(enemy => enemy.Id != Param1);
}
