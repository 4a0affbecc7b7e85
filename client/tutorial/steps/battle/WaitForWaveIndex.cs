namespace Corvel.Tutorial;

/// <summary>Waits until a wave of foes has come; the first is number 0.</summary>
public sealed class WaitForWaveIndex : WaitForTurnAnimated
{
    [Inject] PlayerModel _player = null!;

    protected override bool IsReached() => _player.BattleModel!.EnemyGrid.CurrentWaveIndex >= ToNumber(Param1);
}
