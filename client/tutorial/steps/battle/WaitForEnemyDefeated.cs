namespace Corvel.Tutorial;

/// <summary>Waits until no foe of a kind stands any more.</summary>
public sealed class WaitForEnemyDefeated : WaitForTurnAnimated
{
    [Inject] PlayerModel _player = null!;

    protected override bool IsReached() => _player.BattleModel!.EnemyGrid.Models.All(enemy => enemy.Id != Param1);
}
